import { prefab } from '@/engine';
import { CollectWordExchangePanel } from '@/activity/words/CollectWordExchangePanel';
import { wordItemPrefab } from '@/activity/words/WordItem';
import { WordText } from '@/activity/words/WordText';
import { caption } from '@/runtime/text';
import { grid, HoverFrame, KeyLine, Lead, PrimaryButton, QuietButton } from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { UIText } from '@/ui/UIText';

export default prefab(CollectWordExchangePanel, (panel) => (
  <HoverFrame width={960} height={480} title={caption(UIText.DialogTitle)} onClose={() => panel.close()}>
    <Lead text={caption(WordText.AskHandIn)} top={grid.popupHead} />
    <PlainList
      ref={(words) => (panel.words = words)}
      row={wordItemPrefab}
      direction="grid"
      gap={8}
      lineGap={8}
      width={872}
      top={144}
    />
    <KeyLine>
      <QuietButton text={caption(UIText.Cancel)} onClick={() => panel.close()} />
      <PrimaryButton text={caption(UIText.Confirm)} onClick={() => panel.onBtnEventConfirm()} />
    </KeyLine>
  </HoverFrame>
));
