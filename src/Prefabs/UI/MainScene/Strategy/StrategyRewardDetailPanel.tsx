/*
 * Lays out a popup that lists the contents of a reward box, with a key for raising the pass and
 * one for closing. The panel fills the rows and also receives the frame as Body.
 */
import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { rewardDetailPrefab } from '@/strategy/StrategyRewardDetailItem';
import { StrategyRewardDetailPanel } from '@/strategy/StrategyRewardDetailPanel';
import { StrategyText } from '@/strategy/StrategyText';
import { HoverFrame, KeyLine, PrimaryButton, SecondaryButton } from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { UIText } from '@/ui/UIText';

/**
 * No height is set here. The pass key is handed over as a bare node, which is enough for the panel
 * to show or hide it.
 */
export default prefab(StrategyRewardDetailPanel, (panel) => (
  <HoverFrame
    ref={(body) => (panel.Body = body)}
    width={640}
    title={caption(StrategyText.BoxDetail)}
    onClose={() => panel.close()}
  >
    <PlainList ref={(list) => (panel.rows = list)} row={rewardDetailPrefab} top={96} />
    <KeyLine>
      <SecondaryButton
        ref={({ node }) => (panel.BtnLevelup = node)}
        text={caption(StrategyText.RaisePass)}
        onClick={() => panel.onBtnEventLevelupPassCheck()}
      />
      <PrimaryButton text={caption(UIText.Done)} onClick={() => panel.close()} />
    </KeyLine>
  </HoverFrame>
));
