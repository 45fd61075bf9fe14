/*
 * Shows a dungeon's enemy in one line: picture, leader's name, level and the kinds of its troops.
 * `enemyOf` brings rows of two different tables into one shape, so that `load` need not know which
 * of them the dungeon uses. The view builds a fixed set of kind parts once and registers them in
 * `kinds`; `load` then fills as many as it needs and hides the rest.
 */
import { Component, element, Label, prefab, Sprite, type Node } from '@/engine';
import { ParticipateType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { CELLS } from '@/runtime/rules/cells';
import { oneTo } from '@/runtime/rules/lists';
import { caption, levelText } from '@/runtime/text';
import { soldierTypeName, soldierTypeSign } from '@/ui/hero';
import { Caption, Name, Row, Well } from '@/ui/kit';
import { enemyPictureOf } from '@/warroom/dungeonLooks';
import type { DungeonData } from '@/warroom/WarRoomModel';

const TEXT = { left: 140, right: 20 };
/** As many as there are types of troops. */
const MOST_KINDS = 4;

/**
 * The same `monsterArmyId` is looked up in another table for a team dungeon, so the participation
 * has to be tested first. A team's enemy is judged by the one soldier that stands for it, any
 * other by the soldier ids in its cells. A row that is not found is passed on as it is, and `load`
 * copes with it.
 */
function enemyOf({ Config: { participation, monsterArmyId } }: DungeonData) {
  if (participation === ParticipateType.MULTI) {
    const forces = ResTableMgr.row(ResTableNames.monsterForcesCfg, monsterArmyId);
    return forces && { ...forces, soldierIds: [forces.armyOutlookSoldierId] };
  }
  const army = ResTableMgr.row(ResTableNames.monsterArmyCfg, monsterArmyId);
  return army && { ...army, level: army.Level, soldierIds: CELLS.map((cell) => Number(army[`index${cell}`][2])) };
}

interface Kind {
  part: Node;
  sign: Sprite;
  typeName: Label;
}

/** Who leads a dungeon's enemy, what troops it has, and how strong it is. */
export class EnemyLine extends Component {
  picture!: Sprite;
  LabName!: Label;
  LabLevel!: Label;
  readonly kinds: Kind[] = [];

  load(dungeon: DungeonData): void {
    const enemy = enemyOf(dungeon);
    this.picture.picture = enemyPictureOf(dungeon);
    this.LabName.text = caption(soldierOf(enemy?.armyOutlookSoldierId)?.name);
    this.LabLevel.text = enemy ? levelText(enemy.level) : '';
    // Ids without a soldier row drop out, and the set keeps each type once, in order of first
    // appearance: soldiers of types 2, 1, 2 give two kinds, 2 and then 1. Without an enemy the
    // list is empty and every part is hidden.
    const types = [...new Set(enemy?.soldierIds.flatMap((id) => soldierOf(id)?.type ?? []))];
    this.kinds.forEach(({ part, sign, typeName }, index) => {
      const type = types[index];
      part.active = type !== undefined;
      if (type === undefined) return;
      sign.frame = soldierTypeSign(type);
      // There is no room for four names.
      typeName.text = types.length < MOST_KINDS ? soldierTypeName(type) : '';
    });
  }
}

const soldierOf = (id: number | undefined) => ResTableMgr.row(ResTableNames.monsterSoldierCfg, id);

function kindOf(line: EnemyLine): Node {
  const sign = <Sprite width={24} height={24} fit="contain" />;
  const typeName = <Caption tone="soft" />;
  const part = (
    <Row gap={2}>
      {sign}
      {typeName}
    </Row>
  );
  // Parts are registered in the order in which they are built, so index 0 in `load` is the
  // leftmost kind.
  line.kinds.push({ part, sign: sign.requireComponent(Sprite), typeName: typeName.requireComponent(Label) });
  return part;
}

export const EnemyLineView = element(
  prefab(EnemyLine, (line) => (
    <Well height={84}>
      <Sprite ref={(picture) => (line.picture = picture)} width={108} height={84} left={16} y={2} />
      <Name ref={(label) => (line.LabName = label)} bold left={TEXT.left} y={15} />
      <Name ref={(label) => (line.LabLevel = label)} tone="enemy" bold right={TEXT.right} y={15} />
      <Row left={TEXT.left} y={-17} gap={12}>
        {oneTo(MOST_KINDS).map(() => kindOf(line))}
      </Row>
    </Well>
  )),
);
