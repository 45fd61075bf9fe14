/*
 * Builds the small rank button, with picture, name and red point.
 */
import { prefab, Sprite } from '@/engine';
import { MilitaryRankUICtrl } from '@/rank/MilitaryRankUICtrl';
import { Amount, Pressable, RedPointView } from '@/ui/kit';

/**
 * Starts inactive, so it stays hidden until something activates it. The home screen places it by
 * the name MilitaryRankUICtrl.
 */
export default prefab(MilitaryRankUICtrl, (badge) => (
  <Pressable width={80} height={84} active={false} onClick={() => badge.onBtnEventClick()}>
    <Sprite ref={(sprite) => (badge.ImgView = sprite)} y={16} width={48} height={48} fit="contain" />
    <Amount ref={(label) => (badge.LabName = label)} tone="soft" bold={false} y={-24} />
    <RedPointView ref={(point) => (badge.ImgRedPoint = point)} right={0} top={-4} />
  </Pressable>
));
