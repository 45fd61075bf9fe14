/*
 * Fills the result panel of a team battle from its record. Both camps get their name and summed
 * losses first; then the player's own camp, found through ownCampOf, supplies the loss line and
 * the win counts of the member list. The goods come from the reward entry that carries the
 * player's uid, so a record without one shows none.
 */
import { BattleText, lossTextOf } from '@/battle/BattleText';
import { campName, campTotals } from '@/battle/team/campTotals';
import type { TeamBattleRecord } from '@/battle/team/messages';
import type { Label, Node } from '@/engine';
import { BattleCamp } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { goodsOfReward } from '@/ui/goods';
import type { DataList } from '@/ui/list';
import { BattleResultPanel } from './BattleResultPanel';
import type { SettleMember } from './MutiSettleMember';
import { ownCampOf } from './outcome';

/** The result of a team battle, from the player's own camp: who won how often, what it cost and what it brought. */
export class MutilSettlePanel extends BattleResultPanel<TeamBattleRecord> {
  members!: DataList<SettleMember>;
  deadDes!: Label;
  deadCount!: Label;
  noGoods!: Node;
  whyNoGoods!: Label;

  protected override onShow(record: TeamBattleRecord): void {
    super.onShow(record);
    const { battleType, campResults } = record.battleReport;
    for (const camp of [BattleCamp.LEFT, BattleCamp.RIGHT]) {
      const strength = camp === BattleCamp.LEFT ? this.left : this.right;
      strength.nameLabel.text = campName(record, camp);
      strength.showLosses(campTotals(campResults[camp]));
    }
    const ownCamp = campResults[ownCampOf(record.battleReport)];
    this.deadDes.text = caption(lossTextOf(battleType));
    this.deadCount.text = String(campTotals(ownCamp).actualDeadSoldier);

    // Sorting by uid gives the list a fixed order. toSorted copies the array but not the rewards
    // in it, so the win counts set next are written into the record's own objects.
    const rewards = Object.values(record.actorRewards).toSorted((a, b) => a.uid - b.uid);
    // A member without an entry in the own camp's memberKills counts 0 wins. This has to come
    // before the fill, whose items carry these same reward objects.
    for (const reward of rewards) reward.winCount = ownCamp.memberKills[reward.uid]?.winCount ?? 0;
    this.members.fill(rewards.map((actorReward) => ({ actorReward, isLastItem: actorReward === rewards.at(-1) })));

    const own = rewards.find(({ uid }) => ModelMgr.PlayerModel.isMe(uid));
    // First rewards lead, as on the single battle's panel, but they too depend on the player
    // having an entry of his own.
    const goods = own ? [...(record.firstRewards ?? []), ...own.rewards] : [];
    this.goods.fill(goods.map(goodsOfReward));
    this.goods.revealInTurn();
    this.noGoods.active = goods.length === 0;
    this.whyNoGoods.text = caption(own?.onlyWatched ? BattleText.OnlyWatched : BattleText.NoRewards);
  }
}
