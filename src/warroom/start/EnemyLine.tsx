import { Component, element, prefab, Sprite, type Label } from '@/engine';
import { ParticipateType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, levelText } from '@/runtime/text';
import { soldierTypeName, troopSignOf } from '@/ui/hero';
import { Caption, Name, Row, Well } from '@/ui/kit';
import { enemyPictureOf } from '@/warroom/dungeonLooks';
import type { DungeonData } from '@/warroom/WarRoomModel';

function enemyOf({ Config: { participation, monsterArmyId } }: DungeonData) {
  if (participation === ParticipateType.MULTI) return ResTableMgr.row(ResTableNames.monsterForcesCfg, monsterArmyId);
  const army = ResTableMgr.row(ResTableNames.monsterArmyCfg, monsterArmyId);
  return army && { level: army.Level, armyOutlookSoldierId: army.armyOutlookSoldierId };
}

/** Who leads a dungeon's enemy, and how strong it is. */
export class EnemyLine extends Component {
  picture!: Sprite;
  LabName!: Label;
  LabLevel!: Label;
  LabTroops!: Label;
  troopSign!: Sprite;

  load(dungeon: DungeonData): void {
    const enemy = enemyOf(dungeon);
    const soldier = ResTableMgr.row(ResTableNames.monsterSoldierCfg, enemy?.armyOutlookSoldierId);
    this.picture.picture = enemyPictureOf(dungeon);
    this.LabName.text = caption(soldier?.name);
    this.troopSign.frame = troopSignOf(soldier);
    this.LabTroops.text = soldier ? soldierTypeName(soldier.type) : '';
    this.LabLevel.text = enemy ? levelText(enemy.level) : '';
  }
}

export const EnemyLineView = element(
  prefab(EnemyLine, (line) => (
    <Well height={84}>
      <Sprite ref={(picture) => (line.picture = picture)} width={108} height={84} left={16} y={2} />
      <Name ref={(label) => (line.LabName = label)} bold left={140} y={15} />
      <Row left={140} y={-17} gap={6}>
        <Sprite ref={(sign) => (line.troopSign = sign)} width={26} height={26} fit="contain" />
        <Caption ref={(label) => (line.LabTroops = label)} tone="soft" />
      </Row>
      <Name ref={(label) => (line.LabLevel = label)} tone="enemy" bold right={20} />
    </Well>
  )),
);
