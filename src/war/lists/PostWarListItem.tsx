/*
 * Fills one row for a camp war, with a link to its post if the entry asks for one. The shared
 * parts go through the inherited `showWar`, and each camp's side then loads its own members.
 */
import { prefab } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { CampWarInfo } from '@/war/messages';
import { termsOf } from '@/war/rules/terms';
import { isReady, placeTitle } from '@/war/warInfo';
import { BelligerentsView, type BelligerentsItem } from './BelligerentsItem';
import { WarRow, WarRowFrame } from './WarRow';

export interface PostWarEntry {
  ServerData: CampWarInfo;
  /**
   * Set when the list covers all posts; in the list of a single post the link would lead nowhere
   * new.
   */
  ShowLink: boolean;
  /** The wars for its post. The map's own count is old while the map is not shown. */
  warCount: number;
}

/**
 * With 2 wars and a `battleNum` of 5 the title is followed by （2/5）. A post without config gives
 * an empty text, which hides the link.
 */
function linkTo(postId: number, warCount: number): string {
  const post = ResTableMgr.tables.mapPostsCfg[postId];
  return post ? `${placeTitle(post)}（${warCount}/${post.battleNum}）` : '';
}

class PostWarListItem extends WarRow {
  attacker!: BelligerentsItem;
  defender!: BelligerentsItem;

  setData({ ServerData: war, ShowLink, warCount }: PostWarEntry, index: number): void {
    const link = ShowLink ? linkTo(war.typeValue.ligaturesId, warCount) : '';
    this.showWar(war, index, termsOf(ResTableMgr.tables, war.battleWarType), link);
    // Both sides get the same id and readiness, so a press on either join key names the same war.
    const shared = { WarID: war.campWarId, IsReady: isReady(war) };
    this.attacker.load({ ...shared, WarMemberInfo: war.atkMemberInfo });
    this.defender.load({ ...shared, WarMemberInfo: war.defMemberInfo });
  }
}

/**
 * The refs fill the two fields that `setData` loads, so the row must be built before it gets data.
 */
export const postWarListItemPrefab = prefab(PostWarListItem, (item) => (
  <WarRowFrame row={item} sound={EffectType.open_1}>
    <BelligerentsView name="Attacker" ref={(side) => (item.attacker = side)} left={0} />
    <BelligerentsView name="Defender" ref={(side) => (item.defender = side)} right={0} />
  </WarRowFrame>
));
