/*
 * Lays out the members of one victory's team as a grid. `load` turns the actors of the message
 * into rows and marks the one whose uid is the leader's. The view starts inactive, so its owner
 * has to place it and turn it on.
 */
import { Component, component, element, prefab, TouchArea } from '@/engine';
import { Divider, grid, Night } from '@/ui/kit';
import { PlainList, type TemplateList } from '@/ui/list';
import type { DungeonHistoryInfo } from '@/warroom/messages';
import { fightSpreadRecordItemPrefab, type TeamMember } from './FightSpreadRecordItem';

const MOST_MEMBERS = 6;

/** The members of a team, laid over the rows beneath the team's own. */
export class FightSpreadRecordPanel extends Component {
  cells!: TemplateList<TeamMember>;

  /**
   * Keeps the order of the message and cuts it at the limit: of eight actors the first six get a
   * row.
   */
  load({ actors, leaderUid }: DungeonHistoryInfo): void {
    this.cells.fill(actors.slice(0, MOST_MEMBERS).map((Actor) => ({ Actor, isCaptain: Actor.uid === leaderUid })));
  }
}

export const FightSpreadRecordView = element(
  prefab(FightSpreadRecordPanel, (block) => (
    <PlainList
      ref={(cells) => (block.cells = cells)}
      row={fightSpreadRecordItemPrefab}
      direction="grid"
      gap={grid.gap}
      lineGap={10}
      paddingX={grid.margin}
      paddingY={6}
      anchorY={1}
      zIndex={1}
      active={false}
      with={component(TouchArea)}
    >
      <Night />
      <Divider left={0} right={0} bottom={0} />
    </PlainList>
  )),
);
