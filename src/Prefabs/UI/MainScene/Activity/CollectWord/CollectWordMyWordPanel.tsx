import { prefab } from '@/engine';
import { CollectWordMyWordPanel } from '@/activity/words/CollectWordMyWordPanel';
import { wordItemPrefab } from '@/activity/words/WordItem';
import { WordText } from '@/activity/words/WordText';
import { caption } from '@/runtime/text';
import { grid, HoverFrame, KeyLine, PrimaryButton } from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { UIText } from '@/ui/UIText';

export default prefab(CollectWordMyWordPanel, (panel) => (
  <HoverFrame width={960} height={640} title={caption(WordText.MyWords)} onClose={() => panel.close()}>
    <ScrollList
      ref={(list) => (panel.list = list)}
      name="Words"
      row={wordItemPrefab}
      multiLine={5}
      multiLineSpace={14}
      space={8}
      left={grid.padding}
      right={grid.padding}
      top={88}
      bottom={112}
    />
    <KeyLine>
      <PrimaryButton text={caption(UIText.Confirm)} onClick={() => panel.close()} />
    </KeyLine>
  </HoverFrame>
));
