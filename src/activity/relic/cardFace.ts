import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { frames } from '@/ui/tools/frames';

/** What both faces of an exploration card show. `size` picks the ground of its stars. */
export function cardFace(cardId: number, size: 'da' | 'xiao') {
  const card = ResTableMgr.row(ResTableNames.expeditionCardCfg, cardId);
  return (
    card && {
      card,
      stars: `x${card.initStar}`,
      starGround: frames.getSpriteFrameOfCommonUIAtlas(`Common_bg_xingji_${size}0${card.quality}`),
    }
  );
}
