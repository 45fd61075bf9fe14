import { prefab } from '@/engine';
import { CollectWordMyWordPanel } from '@/activity/words/CollectWordMyWordPanel';
import { wordItemPrefab } from '@/activity/words/WordItem';
import { WordText } from '@/activity/words/WordText';
import { caption } from '@/runtime/text';
import { PrimaryButton } from '@/ui/kit';
import { ListFrame } from '@/ui/list';
import { UIText } from '@/ui/UIText';

export default prefab(CollectWordMyWordPanel, (panel) => (
  <ListFrame
    width={960}
    height={640}
    title={caption(WordText.MyWords)}
    onClose={() => panel.close()}
    ref={(list) => (panel.list = list)}
    name="Words"
    row={wordItemPrefab}
    multiLine={5}
    multiLineSpace={14}
    space={8}
    keys={<PrimaryButton text={caption(UIText.Confirm)} onClick={() => panel.close()} />}
  />
));
