/*
 * Draws one row of a reward list: the range of places it stands for, a title ground chosen by the
 * row's id, and the goods of its drop. The refs in the prefab put the built nodes into the
 * component's fields, and `setData` then writes a table row into them.
 */
import { Component, prefab, Sprite, type Label } from '@/engine';
import type { TournamentRewardsRow } from '@/activity/tournament/tables';
import { TournamentText } from '@/activity/tournament/TournamentText';
import type { Frozen } from '@/runtime/rules/records';
import { caption } from '@/runtime/text';
import { GoodsRowView, type GoodsRow } from '@/ui/goods';
import { ListRow, Name } from '@/ui/kit';

const TITLE_GROUND = 'Common/Common_ui_biaoti_diaoluo_zhuangshi';
/** The first two places have grounds of their own. */
const GROUNDS: Partial<Record<number, string>> = { 1: '03', 2: '02' };

/** A range of places, and what each of them gets. */
class PersonalCompetitionPreRewardItem extends Component {
  ground!: ListRow;
  titleGround!: Sprite;
  title!: Label;
  goods!: GoodsRow;

  load({ rankingId, startRanking, destinationRanking, rankingReward }: Frozen<TournamentRewardsRow>): void {
    const isOne = startRanking === destinationRanking;
    // A range with equal ends shows one number: 3 and 3 give `3`, while 4 and 8 give `4~8`.
    this.title.text = caption(TournamentText.Places, isOne ? startRanking : `${startRanking}~${destinationRanking}`);
    // The choice goes by `rankingId`, not by the places: 1 takes `03`, 2 takes `02` and other ids
    // fall back to `01`.
    this.titleGround.frame = TITLE_GROUND + (GROUNDS[rankingId] ?? '01');
    this.goods.showDrop(rankingReward);
  }

  setData(row: Frozen<TournamentRewardsRow>, index: number): void {
    this.ground.draw(index);
    this.load(row);
  }
}

export const rewardItemPrefab = prefab(PersonalCompetitionPreRewardItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0} height={84}>
    <Sprite ref={(ground) => (item.titleGround = ground)} width={260} height={48} left={12}>
      <Name ref={(label) => (item.title = label)} bold left={16} />
    </Sprite>
    <GoodsRowView ref={(row) => (item.goods = row)} size={72} gap={8} right={12} />
  </ListRow>
));
