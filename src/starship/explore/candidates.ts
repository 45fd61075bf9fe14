/*
 * Brings legion officers and friends into one shape, so that the picker can draw both alike.
 * `candidatesOf` takes the source that fits the kind and marks each entry with that kind. An
 * officer shows the badge, name and colour of his position, a friend a fixed badge and his
 * facility's level.
 */
import { ExploreHelpType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { WHITE } from '@/runtime/looks';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, levelText } from '@/runtime/text';
import { GameTools } from '@/ui/GameTools';
import type { SupporterBrief } from './messages';

const FRIEND_BADGE = 'Facility/icon_facility_308_1';

/** Somebody who can support an exploration, and what tells how much he is worth: his position, or his hangar's level. */
export interface Candidate {
  info: SupporterBrief;
  helpType: ExploreHelpType;
  badge: string;
  standing: string;
  color: string;
}

/** Empty for somebody without a position. */
export const positionBadge = ({ legionPosition }: SupporterBrief): string =>
  legionPosition ? GameTools.getSpriteFrameOfLegionPosition(legionPosition) : '';

const officers = () =>
  ModelMgr.LegionModel.getCanHelpMemberList().map(({ basicInfo: info }) => {
    // A position without a table row leaves the name undefined and the colour white.
    const position = ResTableMgr.row(ResTableNames.legionPositionCfg, info.legionPosition);
    return { info, badge: positionBadge(info), standing: caption(position?.name), color: position?.color ?? WHITE };
  });

const friends = () =>
  ModelMgr.FriendModel.getCanHelpMemberList().map(({ basicInfo: info, exploreFacilityLevel }) => ({
    info,
    badge: FRIEND_BADGE,
    standing: levelText(exploreFacilityLevel),
    color: WHITE,
  }));

/**
 * Any kind but `LEGION` yields the friends. The objects are new at each call, so candidates must
 * be compared by uid and kind and not by identity.
 */
export const candidatesOf = (helpType: ExploreHelpType): Candidate[] =>
  (helpType === ExploreHelpType.LEGION ? officers() : friends()).map((one) => ({ ...one, helpType }));
