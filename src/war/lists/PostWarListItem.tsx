import { prefab } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { CampWarInfo } from '@/war/messages';
import { termsOf } from '@/war/rules/terms';
import { isReady, placeTitle } from '@/war/warInfo';
import { BelligerentsView, type BelligerentsItem } from './BelligerentsItem';
import { WarRow, WarRowFrame } from './WarRow';

export interface PostWarEntry {
  ServerData: CampWarInfo;
  ShowLink: boolean;
}

function linkTo(postId: number): string {
  const post = ResTableMgr.tables.mapPostsCfg[postId];
  const wars = ModelMgr.WorldModel.getMapItemDataByID(postId)?.ServerData.campWars.length ?? 0;
  return post ? `${placeTitle(post)}（${wars}/${post.battleNum}）` : '';
}

export class PostWarListItem extends WarRow {
  attacker!: BelligerentsItem;
  defender!: BelligerentsItem;

  setData({ ServerData: war, ShowLink }: PostWarEntry, index: number): void {
    const link = ShowLink ? linkTo(war.typeValue.ligaturesId) : '';
    this.showWar(war, index, termsOf(ResTableMgr.tables, war.battleWarType), link);
    const shared = { WarID: war.campWarId, IsReady: isReady(war) };
    this.attacker.load({ ...shared, WarMemberInfo: war.atkMemberInfo });
    this.defender.load({ ...shared, WarMemberInfo: war.defMemberInfo });
  }
}

export const postWarListItemPrefab = prefab(PostWarListItem, (item) => (
  <WarRowFrame row={item}>
    <BelligerentsView name="Attacker" ref={(side) => (item.attacker = side)} left={0} />
    <BelligerentsView name="Defender" ref={(side) => (item.defender = side)} right={0} />
  </WarRowFrame>
));
