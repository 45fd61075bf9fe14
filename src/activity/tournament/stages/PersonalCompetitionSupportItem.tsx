/*
 * Lets a watcher support one fighter of a bout for a price that depends on how often he has done
 * so. `refreshSupportItem` looks up the next price and keeps it with the fighter's uid, and the
 * key's handler works from these two. It therefore has to run again when the support changes, or
 * the key keeps the old price.
 */
import { Component, element, prefab, Sprite, type Node } from '@/engine';
import type { TournamentPlayerInfo } from '@/activity/tournament/messages';
import { TournamentText } from '@/activity/tournament/TournamentText';
import { ModelMgr } from '@/runtime/ModelMgr';
import { paresGameGoods, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { caption, showTip } from '@/runtime/text';
import { goodsLook, keyPrice, ownedCount } from '@/ui/goods';
import { Lead, OUTLINE, Row, SecondaryButton, type Key } from '@/ui/kit';
import { UIText } from '@/ui/UIText';

export const SUPPORT_WIDTH = 240;

/** The key that backs a fighter, for a price that rises. */
export class PersonalCompetitionSupportItem extends Component {
  button!: Key;
  supported!: Node;
  private uid = 0;
  private cost: CommonGoodsInfo | null = null;

  refreshSupportItem({ uid, support }: TournamentPlayerInfo, isFighter: boolean): void {
    // With a `support` of 2, entry 3 gives the price. If there is no such entry or it has no cost,
    // `cost` becomes null, and the mark replaces the key.
    const next = ModelMgr.ActivityPersonalCompetitionModel.getSupportCfg(support + 1);
    this.uid = uid;
    this.cost = paresGameGoods(next?.cost)[0] ?? null;
    this.node.active = true;
    // A fighter of this bout sees neither the key nor the mark.
    this.button.node.active = !isFighter && this.cost !== null;
    this.supported.active = !isFighter && this.cost === null;
    this.button.price = this.cost && keyPrice(this.cost);
  }

  onclickBtnSupport(): void {
    const { cost } = this;
    if (!cost) return;
    // Owning exactly the price is enough. With less, no request is sent and the tip names the
    // goods that are short.
    if (ownedCount(cost) >= cost.num) ModelMgr.ActivityPersonalCompetitionModel.reqTournamentSupport(this.uid);
    else showTip(UIText.TooLittleOf, goodsLook(cost).name);
  }
}

export const SupportView = element(
  prefab(PersonalCompetitionSupportItem, (item) => (
    <node width={SUPPORT_WIDTH} height={72}>
      <SecondaryButton
        ref={(key) => (item.button = key)}
        fill
        text={caption(TournamentText.Support)}
        onClick={() => item.onclickBtnSupport()}
      />
      <Row ref={(mark) => (item.supported = mark)} active={false}>
        <Sprite frame="DailyActivity/DailyActivity_icon_zhichi" width={64} height={64} />
        <Lead text={caption(TournamentText.Supported)} tone="light" outline={OUTLINE} />
      </Row>
    </node>
  )),
);
