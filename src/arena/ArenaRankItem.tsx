/*
 * Draws one row of the ranking: the place as a medal or a number, and its holder with the full
 * title name as the note.
 */
import { Component, prefab, Sprite, type Label } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ListRow, Name } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';
import { ContenderView, type ContenderLine } from './ContenderLine';
import type { ArenaRankRow } from './messages';
import { fullTitleName, titleRow } from './titles';

/** One place of the ranking. */
class ArenaRankItem extends Component {
  bg!: ListRow;
  medal!: Sprite;
  rank!: Label;
  holder!: ContenderLine;

  setData(place: ArenaRankRow): void {
    const { rank, name, titleId } = place;
    const medal = frames.getSpriteFrameOfMedal(rank);
    const title = titleRow(titleId);
    this.bg.draw(rank, { own: name === ModelMgr.PlayerModel.getBasicInfo().name });
    this.medal.frame = medal;
    // The medal lookup decides what is seen: a place that has a medal frame gets an empty label,
    // and one without, say 12, shows "12".
    this.rank.text = medal ? '' : String(rank);
    // A title id without a config row gives an empty note, and the line is still drawn.
    this.holder.show(place, title ? fullTitleName(title) : '');
  }
}

export const arenaRankItemPrefab = prefab(ArenaRankItem, (item) => (
  <ListRow ref={(ground) => (item.bg = ground)} left={0} right={0}>
    <Sprite ref={(medal) => (item.medal = medal)} width={48} height={48} left={16}>
      <Name ref={(label) => (item.rank = label)} tone="soft" bold />
    </Sprite>
    <ContenderView ref={(line) => (item.holder = line)} left={80} right={16} />
  </ListRow>
));
