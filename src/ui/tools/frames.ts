import { ResourceId, type RewardType } from '@/runtime/config/CommonEnum';
import { getHeroQualityResName7, getHeroQualityResName8 } from '@/runtime/looks';
import { ModelMgr } from '@/runtime/ModelMgr';
import { goodsLook } from '@/ui/goods/goodsLook';

const COST_ICONS: Partial<Record<ResourceId, string>> = {
  [ResourceId.RED_GEM]: 'Common_icon_ruby',
  [ResourceId.BLUE_GEM]: 'Common_icon_sapphire',
  [ResourceId.ALLOY]: 'Common_icon_hejing',
  [ResourceId.ENERGY]: 'Common_icon_nengli',
  [ResourceId.TROOPS]: 'Common_icon_bingli',
  [ResourceId.MILITARY_ORDERS]: 'Common_icon_junling',
  [ResourceId.PHYSICAL]: 'Common_icon_tili_1',
};

const MEDALS = ['Common_icon_paiming03', 'Common_icon_paiming02', 'Common_icon_paiming01'];

const frame = (atlas: string, name: string | undefined): string => (name ? `${atlas}/${name}` : '');

/** Values for `sprite.frame`. What has no picture, or whose model is missing, gives the empty one. */
export const frames = {
  getSpriteFrameOfCommonUIAtlas: (name: string) => frame('Common', name),
  getSpriteFrameOfGoods2: (name: string) => frame('Goods', name),
  getSpriteFrameOfGoods: (type: RewardType, id: number) => goodsLook({ type, id }).frame,
  getSpriteFrameOfCostItem: (id: ResourceId) => frame('Common', COST_ICONS[id]),
  getSpriteFrameOfMedal: (place: number) => frame('Common', MEDALS[place - 1]),
  getSpriteFrameOfHeroHeadBg: (quality: number) => frame('HeroBg', getHeroQualityResName8(quality)),
  getSpriteFrameOfHeroHalfBodyBg: (quality: number) => frame('HeroBg', getHeroQualityResName7(quality)),
  getSpriteFrameOfLegionBadge: (badgeId: number) => frame('LegionBadge', ModelMgr.LegionModel.getLegionIcon(badgeId)),
  getSpriteFrameOfLegionPosition: (position: number) =>
    frame('Common', ModelMgr.LegionModel.getLegionPositionIconName(position)),
  getSpriteFrameOfWorldMapItem: (id: number) => frame('WorldMapItem', ModelMgr.WorldModel.getMapItemViewByID(id)),
  getSpriteFrameOfMilitaryRankHeadFrame: (rankId: number) =>
    frame('HeadFrame', ModelMgr.MilitaryRankModel.getMilitaryRankHeadFrame(rankId)),
  getSpriteFrameOfMilitaryRankHeadFrameBg: (rankId: number) =>
    frame('HeadFrame', ModelMgr.MilitaryRankModel.getMilitaryRankHeadFrameBg(rankId)),

  getSpriteFrameOfMilitaryRankBadge(rankId: number): { Big: string; Small: string } {
    const icons = ModelMgr.MilitaryRankModel.getMilitaryRankIcon(rankId);
    return { Big: frame('MilitaryRank', icons.Big), Small: frame('MilitaryRank', icons.Small) };
  },
};
