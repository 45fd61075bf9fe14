/*
 * Shows one post with its wars and lets the player start another for a price. The post's id is the
 * panel's argument, and it selects the config row, the map item and the wars to ask for. An
 * arriving list updates the rows first and then the head, while a press on the key goes through a
 * chain of checks and a confirmation before the request is sent.
 */
import type { Label, Sprite } from '@/engine';
import { CampWarType, GemCostTipType, MapCampType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { paresGameGoods } from '@/runtime/rules/goods';
import { caption, showTip } from '@/runtime/text';
import { askToSpendGems } from '@/ui/dialog/confirm';
import { goodsLook, keyPrice, ownedCount } from '@/ui/goods';
import type { Key } from '@/ui/kit';
import { UIText } from '@/ui/UIText';
import { placeTitle } from '@/war/warInfo';
import { WarText } from '@/war/WarText';
import { CampWarListPanel } from './CampWarListPanel';
import type { PostWarEntry } from './PostWarListItem';

/** One post: the wars for it, and the key that starts another. */
export class OccupyPostPanel extends CampWarListPanel<number> {
  campIcon!: Sprite;
  title!: Label;
  count!: Label;
  BtnCreate!: Key;
  /**
   * Kept because `refresh` draws the count but is not handed the list.
   */
  private warCount = 0;

  protected override readonly refreshOn = [CustomEvents.WorldPushMapLigaturesInfo];

  protected get postId(): number {
    return this.cachedParms;
  }

  /**
   * Undefined when the post has no config or its cost yields no goods, so users of it must return
   * early. Only the first of the goods is the price.
   */
  private get offer() {
    const post = ResTableMgr.tables.mapPostsCfg[this.postId];
    const [price] = paresGameGoods(post?.cost);
    return post && price && { post, price };
  }

  /**
   * A post without map data counts as not held by the insects, so no war can be started for it.
   */
  private get isOfInsects(): boolean {
    return ModelMgr.WorldModel.getMapItemDataByID(this.postId)?.ServerData.mapCampType === MapCampType.MONSTE;
  }

  onBtnEventCreate(): void {
    if (!this.offer) return;
    const { post, price } = this.offer;
    const { name } = goodsLook(price);
    // Owning exactly the price is enough: 50 of 50 passes, 49 shows the tip. The checks run in
    // order, and only the first that fails is told.
    if (ownedCount(price) < price.num) return showTip(UIText.TooLittleOf, name);
    if (ModelMgr.MilitaryRankModel.getMilitaryRankLevel() < post.militaryRank) return showTip(WarText.RankTooLow);
    if (!this.isOfInsects) return showTip(WarText.NotTheInsects);
    askToSpendGems(GemCostTipType.CREATE_MULTI_BATTLE_WAR, {
      text: WarText.StartCampWar,
      values: [price.num, name],
      // The request leaves only from this callback, so nothing is created before the player
      // agrees.
      onConfirm: () => ModelMgr.WorldModel.onReqMsgPostWarCreateWar(CampWarType.LIGATURES, this.postId),
    });
  }

  protected override refresh(): void {
    if (!this.offer) return;
    const { post, price } = this.offer;
    this.campIcon.frame = `WorldMap/WorldMap_icon_${this.isOfInsects ? 'chongzu02' : 'renlei02'}`;
    this.title.text = placeTitle(post);
    this.count.text = caption(WarText.WarCount, this.warCount, post.battleNum);
    this.BtnCreate.price = keyPrice(price);
    // The key is only toned down while the player is in a camp war; it can still be pressed.
    this.BtnCreate.rank = ModelMgr.PlayerModel.getBattleIdInfo().campWarId ? 'quiet' : 'main';
  }

  /**
   * The count has to be stored before `refresh`, or the head would still show the old number after
   * a list of 2 grows to 3.
   */
  protected override showWars(entries: readonly PostWarEntry[]): void {
    super.showWars(entries);
    this.warCount = entries.length;
    this.refresh();
  }
}
