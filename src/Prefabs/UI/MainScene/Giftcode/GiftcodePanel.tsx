/*
 * Builds the full-screen page for redeeming a gift code: the form on the left, a decorative chest
 * on the right and a help popup above both. The panel reads the code from the input it gets by ref
 * and acts on it in onclickSure. The popup is part of this tree from the start and is only
 * switched on and off through showTips.
 */
import { prefab, Sprite } from '@/engine';
import { ActivityText } from '@/activity/ActivityText';
import { GiftcodePanel } from '@/activity/gifts/GiftcodePanel';
import { EffectType } from '@/runtime/config/SoundEnum';
import { caption, richCaption } from '@/runtime/text';
import {
  Column,
  EventTitle,
  FullFrame,
  grid,
  Heading,
  HoverFrame,
  Input,
  palette,
  Paragraph,
  PrimaryButton,
  RichParagraph,
  SignButton,
  sway,
} from '@/ui/kit';

/**
 * Width of the input and the text above it, and also the left edge of the chest's area, so the two
 * halves move together.
 */
const FORM = 520;
const CODE_LENGTH = 32;

/**
 * The glow comes before the chest so that it lies behind it, and only its opacity sways.
 */
const Present = () => (
  <node left={FORM} right={0} top={0} bottom={0}>
    <Sprite
      frame="Lights/glow"
      color={palette.warm}
      width={760}
      height={760}
      blend="add"
      with={sway('opacity', 5, 70, 130)}
    />
    <Sprite picture="Atlas/BigTextures/BigTexture_Welfare_icon_zonghe_baoxiang" width={340} height={340} />
  </node>
);

/**
 * tipNode starts inactive, so the page opens without the help. The help key calls showTips(true)
 * and the popup's own close calls showTips(false); closing the popup thus leaves the page open,
 * whereas onBack closes the whole panel.
 */
export default prefab(GiftcodePanel, (panel) => (
  <FullFrame
    picture="Places/room-trade"
    title={caption(ActivityText.GiftCodes)}
    besideTitle={
      <SignButton
        name="BtnShowTips"
        sign="help"
        tone="soft"
        sound={EffectType.None}
        onClick={() => panel.showTips(true)}
      />
    }
    onBack={() => panel.close()}
    stage={<Present />}
    overlay={
      <node ref={(popup) => (panel.tipNode = popup)} name="TipNode" fill active={false}>
        <HoverFrame
          width={640}
          height={300}
          title={caption(ActivityText.AboutTitle)}
          onClose={() => panel.showTips(false)}
        >
          <RichParagraph
            text={richCaption(ActivityText.AboutGiftCodes)}
            left={grid.padding}
            right={grid.padding}
            top={96}
          />
        </HoverFrame>
      </node>
    }
  >
    <Column left={grid.margin} align="start" gap={grid.gap}>
      <Heading text={caption(ActivityText.TypeToGet)} tone="soft" />
      <EventTitle text={caption(ActivityText.GreatGift)} />
      <Paragraph text={caption(ActivityText.HowToClaim)} width={FORM} />
      <node height={8} />
      <Input
        ref={(box) => (panel.editText = box)}
        name="Code"
        placeholder={caption(ActivityText.TypeCode)}
        maxLength={CODE_LENGTH}
        width={FORM}
      />
      <PrimaryButton
        name="BtnSure"
        text={caption(ActivityText.ClaimGift)}
        width={240}
        sound={EffectType.None}
        onClick={() => panel.onclickSure()}
      />
    </Column>
  </FullFrame>
));
