import {
  call,
  Component,
  delay,
  element,
  fadeIn,
  fadeOut,
  hide,
  moveTo,
  prefab,
  RichText,
  scaleTo,
  show,
  stopTweens,
  TouchArea,
  trustMarkup,
  tween,
  type Motion,
  type Node,
  type Sprite,
} from '@/engine';
import { ResCache } from '@/runtime/assets/ResCache';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { Frozen } from '@/runtime/rules/records';
import { richCaption } from '@/runtime/text';
import { Backdrop, HEAVY_OUTLINE, Night, RichBody, Shade } from '@/ui/kit';
import { isDialogOpen } from './isDialogOpen';
import { BgAnimationType } from './rules/guideEnums';
import type { GuideAnimationRow, GuideBgAnimationRow } from './tables';

const STORY_PICTURES = ['Guide_bg_01', 'Guide_bg_02', 'Guide_bg_03'];
const SUBTITLE_FADE = 0.25;

function actionOf({ type, value }: Frozen<GuideBgAnimationRow>): Motion[] {
  const [seconds = 0, first = 0, y = 0] = value.map(Number);
  switch (type) {
    case BgAnimationType.FadeIn:
      return [fadeIn(seconds)];
    case BgAnimationType.FadeOut:
      return [fadeOut(seconds)];
    case BgAnimationType.Show:
      return [show()];
    case BgAnimationType.Hide:
      return [hide()];
    case BgAnimationType.MoveTo:
      return [moveTo(seconds, { x: first, y })];
    case BgAnimationType.ScaleTo:
      return [scaleTo(seconds, first)];
    case BgAnimationType.DelayTime:
      return [delay(seconds)];
    default:
      return [];
  }
}

const subtitleActions = (id: number): Motion[] => {
  const row = ResTableMgr.row(ResTableNames.guideSubtitleCfg, id);
  if (!row) return [];
  return [
    call((node) => {
      node.requireComponent(RichText).text = richCaption(row.text);
      node.opacity = 0;
    }),
    delay(Number(row.delay)),
    fadeIn(SUBTITLE_FADE),
    delay(Number(row.residenceTime)),
    fadeOut(SUBTITLE_FADE),
  ];
};

/** A story picture in motion, with subtitles on their own clock. It takes every touch. */
export class Prologue extends Component {
  NormalBg!: Node;
  AnimtionBg!: Sprite;
  RTContent!: RichText;
  private shown: Frozen<GuideAnimationRow> | null = null;

  protected override onLoad(): void {
    for (const name of STORY_PICTURES) ResCache.LoadBigTexture(`Guide/${name}`, () => {});
  }

  override update(): void {
    this.node.visible = !isDialogOpen();
  }

  show(row: Frozen<GuideAnimationRow>): void {
    const [picture, subtitle] = [this.AnimtionBg.node, this.RTContent.node];
    this.shown = row;
    for (const node of [picture, subtitle]) {
      stopTweens(node);
      node.opacity = 255;
    }
    this.RTContent.text = trustMarkup('');
    this.NormalBg.active = row.black === 1;
    picture.active = false;
    picture.scale = 1;
    this.node.active = true;

    // Without its picture the story goes on over the black.
    ResCache.LoadSpriteFrame(ResTableMgr.GetResourceNameByID(row.bg), (_error, texture) => {
      if (!this.isValid || this.shown !== row) return;
      this.AnimtionBg.texture = texture ?? null;
      picture.active = true;
      const actions = row.bgAnimation.flatMap((id) => ResTableMgr.row(ResTableNames.guideBgAnimationCfg, id) ?? []);
      tween(
        picture,
        ...actions.flatMap(actionOf),
        call(() => EventMgr.emit(CustomEvents.FinishedGuideOperation)),
      );
    });
    tween(subtitle, ...row.subtitle.flatMap(subtitleActions));
  }
}

export const PrologueView = element(
  prefab(Prologue, (prologue) => (
    <TouchArea fill>
      <Night ref={({ node }) => (prologue.NormalBg = node)} />
      <Backdrop ref={(picture) => (prologue.AnimtionBg = picture)} />
      <Shade side="bottom" left={0} right={0} bottom={0} height={260} />
      <RichBody
        ref={(text) => (prologue.RTContent = text)}
        size={30}
        lineHeight={1.5}
        outline={HEAVY_OUTLINE}
        bottom={64}
        maxWidth={1100}
      />
    </TouchArea>
  )),
);
