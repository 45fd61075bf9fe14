import type { MonsterArmyRow } from '@/battle/tables';
import { Component, element, prefab, type RichText } from '@/engine';
import { LineupType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { CELLS } from '@/runtime/rules/cells';
import { caption, colored, levelText } from '@/runtime/text';
import { grid, palette, Row } from '@/ui/kit';
import { fact, FactLine } from './details';
import { FortressText } from './FortressText';

/** How many squads, and the level of the highest. */
function strength(levels: readonly number[]): string {
  const count = caption(FortressText.Squads, levels.length);
  return levels.length > 0 ? `${count} ${levelText(Math.max(...levels))}` : count;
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
    this.enemy.text = fact(title, colored(strength(army ? levelsOf(army) : []), palette.enemy));
    this.own.text = fact(FortressText.OwnSideIs, colored(strength(ownLevels()), palette.light));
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
