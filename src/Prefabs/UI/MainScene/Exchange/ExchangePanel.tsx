/*
 * Builds the window that trades red gems for sapphires: the held and the resulting amounts on top,
 * a note, then the amount box between its step keys, and the exchange key. The panel writes the
 * numbers through refs and gets steps, the maximum key, finished edits and the exchange itself as
 * calls.
 */
import { prefab, Sprite, type Label, type Ref } from '@/engine';
import { BackpackText } from '@/goods/backpack/BackpackText';
import { ExchangeSapphire } from '@/goods/store/ExchangeSapphire';
import { StoreText } from '@/goods/store/StoreText';
import { EffectType } from '@/runtime/config/SoundEnum';
import { caption } from '@/runtime/text';
import { CountKeys, NumberInput } from '@/ui/controls';
import { Body, Fact, grid, HoverFrame, KeyLine, PrimaryButton, Row, Sign, Well } from '@/ui/kit';

/**
 * The caption key is a number that is looked up here, while the count label goes out through
 * countRef. Both sides get the same fixed width of 224, so the arrow between them stays centred
 * however many digits a count has.
 */
const Gems = ({ frame, text, countRef }: { frame: string; text: number; countRef: Ref<Label>['ref'] }) => (
  <Row width={224} gap={grid.gap} justify="center">
    <Sprite frame={frame} width={80} height={80} fit="contain" />
    <Fact text={caption(text)} above valueRef={countRef} />
  </Row>
);

/**
 * Typed amounts reach the panel on onEnd, when editing finishes, rather than at each keystroke.
 * The explicit name is needed because the class is called ExchangeSapphire.
 */
export default prefab(ExchangeSapphire, (panel) => (
  <HoverFrame width={640} height={488} title={caption(StoreText.ExchangeTitle)} onClose={() => panel.close()}>
    <Well left={grid.padding} right={grid.padding} top={92} height={128}>
      <Row name="Gems" gap={grid.gap}>
        <Gems
          frame="Common/Common_icon_ruby"
          text={StoreText.RedGemsHeld}
          countRef={(label) => (panel.heldCount = label)}
        />
        <Sign sign="next" size={44} tone="muted" />
        <Gems
          frame="Common/Common_icon_sapphire"
          text={BackpackText.Yields}
          countRef={(label) => (panel.getCount = label)}
        />
      </Row>
    </Well>
    <Body ref={(label) => (panel.des = label)} tone="soft" top={238} />
    <CountKeys top={292} onStep={(direction) => panel.onStep(direction)} onMost={() => panel.btnMAx()}>
      <NumberInput
        ref={(box) => (panel.amountBox = box)}
        name="RedGems"
        width={176}
        onEnd={() => panel.OnEdictTextEnd()}
      />
    </CountKeys>
    <KeyLine>
      <PrimaryButton
        ref={(key) => (panel.exchangeKey = key)}
        name="BtnExchange"
        text={caption(StoreText.Exchange)}
        sound={EffectType.None}
        onClick={() => panel.btnExchange()}
      />
    </KeyLine>
  </HoverFrame>
)).named('ExchangePanel');
