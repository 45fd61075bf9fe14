/*
 * Plays the greeting for a new pass level: a badge lands, words rise, and then a button lets the
 * player dismiss it. refresh reads the level from the player's model, so the model has to be up to
 * date before the call. The view starts inactive; refresh turns it on and btnSure turns it off
 * again.
 */
import { Animation, Component, component, ease, element, prefab, Sprite, trackClip, type Node } from '@/engine';
import { PassCheckLevel } from '@/runtime/config/ClientEnum';
import { EffectType } from '@/runtime/config/SoundEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { EventTitle, Night, PrimaryButton, SheetEffect, Veil } from '@/ui/kit';
import { UIText } from '@/ui/UIText';
import { PassText } from './PassText';

const SECONDS = 1.2;
/**
 * At 0.6 seconds the badge has landed and the words appear, so one movement hands over to the
 * other.
 */
const HALF = SECONDS / 2;
/**
 * The y is shared by the badge and both sheet effects, which keeps them centred on each other.
 */
const BADGE = { y: 40, appears: 0.2 };

/** The new level's badge lands, then the words light up and rise. */
// prettier-ignore
const UNLOCKED = trackClip('jiesuochenggong', [
  { target: 'Level', property: 'opacity', keys: [[0, 0], [BADGE.appears, 0], [BADGE.appears + 0.01, 255]] },
  { target: 'Level', property: 'scale', keys: [[0, 2], [BADGE.appears, 2], [HALF, 1]], easing: ease.cubicOut },
  { target: 'Words', property: 'opacity', keys: [[0, 0], [HALF, 0], [HALF + 0.01, 255]] },
  { target: 'Words', property: 'y', keys: [[0, 190], [HALF, 190], [SECONDS, 220]], easing: ease.cubicOut },
]);

/** Greets the player with the pass level that he has reached. */
export class PassCheckLevelUp extends Component {
  anim!: Animation;
  ImgLevel!: Sprite;
  BtnSure!: Node;

  refresh(): void {
    // Any level other than Normal gets the second badge.
    const isNormal = ModelMgr.PlayerModel.getPlayerPassLevel() === PassCheckLevel.Normal;
    this.ImgLevel.frame = isNormal ? 'Vip/Vip_bg_diban02' : 'Vip/Vip_bg_diban03';
    // Hidden until the clip's end callback brings it back, so the greeting cannot be dismissed
    // through it halfway.
    this.BtnSure.active = false;
    this.node.active = true;
    SoundManager.playEffectByID(EffectType.rank_up);
    this.anim.play(UNLOCKED.name, () => (this.BtnSure.active = true));
  }

  btnSure(): void {
    this.node.active = this.BtnSure.active = false;
  }
}

/**
 * The clip names its targets Level and Words, which are the node names given here; renaming a node
 * means changing its tracks too.
 */
export const LevelUpView = element(
  prefab(PassCheckLevelUp, (piece) => (
    <Veil active={false} with={component(Animation, { ref: (anim) => (piece.anim = anim), clips: [UNLOCKED] })}>
      <Night share={0.7} />
      <SheetEffect sheet="rewardRays" y={BADGE.y} scale={2.6} />
      <Sprite ref={(level) => (piece.ImgLevel = level)} name="Level" width={220} height={220} y={BADGE.y} />
      <SheetEffect sheet="badgeBurst" y={BADGE.y} scale={2.4} />
      <EventTitle name="Words" text={caption(PassText.Unlocked)} />
      <PrimaryButton
        ref={({ node }) => (piece.BtnSure = node)}
        text={caption(UIText.Done)}
        width={280}
        y={-224}
        onClick={() => piece.btnSure()}
      />
    </Veil>
  )),
);
