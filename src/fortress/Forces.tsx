import type { MonsterArmyRow } from '@/battle/tables';
import { Component, element, prefab, type RichText } from '@/engine';
import { LineupType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { CELLS } from '@/runtime/rules/cells';
import { sumOf } from '@/runtime/rules/lists';
import { caption, colored, levelText } from '@/runtime/text';
import { grid, palette, Row } from '@/ui/kit';
import { fact, FactLine } from './details';
import { FortressText } from './FortressText';

type Levels = readonly number[];

const highest = (levels: Levels) => Math.max(...levels);
const average = (levels: Levels) => Math.round(sumOf(levels, (level) => level) / levels.length);

/** How many squads, and the level that speaks for them. */
function strength(levels: Levels, level: (levels: Levels) => number): string {
  const count = caption(FortressText.Squads, levels.length);
  return levels.length > 0 ? `${count} ${levelText(level(levels))}` : count;
}

const levelsOf = (army: MonsterArmyRow) => CELLS.flatMap((cell) => army[`index${cell}`].slice(1, 2).map(Number));

function ownLevels(): number[] {
  const { PlayerModel } = ModelMgr;
  const { cells = {} } = PlayerModel.getLineupData()[LineupType.NORMAL] ?? {};
  return Object.values(cells).flatMap((heroId) => PlayerModel.getHeroById(heroId)?.level ?? []);
}

/** The insects that have to be beaten, beside the player's own lineup. */
export class Forces extends Component {
  enemy!: RichText;
  own!: RichText;

  show(armyId: number, title = FortressText.PreyIs): void {
    const army = ResTableMgr.row(ResTableNames.monsterArmyCfg, armyId);
    this.enemy.text = fact(title, colored(strength(army ? levelsOf(army) : [], highest), palette.enemy));
    // One strong officer wins no fight alone.
    this.own.text = fact(FortressText.OwnSideIs, colored(strength(ownLevels(), average), palette.light));
  }
}

export const ForcesView = element(
  prefab(Forces, (forces) => (
    <Row name="Forces" gap={grid.margin}>
      <FactLine ref={(text) => (forces.enemy = text)} />
      <FactLine ref={(text) => (forces.own = text)} />
    </Row>
  )),
);
