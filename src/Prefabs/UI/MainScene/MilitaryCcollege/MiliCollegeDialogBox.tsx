/*
 * Builds a confirmation popup with a hint, a list of attribute values and two keys. The panel sets
 * the title and fills the list through refs.
 */
import { attributeItemPrefab } from '@/crew/college/AttributeItem';
import { CollegeText } from '@/crew/college/CollegeText';
import { MiliCollegeDialogBox } from '@/crew/college/MiliCollegeDialogBox';
import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { Body, HoverFrame, KeyLine, PrimaryButton, QuietButton, Well } from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { UIText } from '@/ui/UIText';

/**
 * Cancel and the frame's close both just close the box. Confirm calls onClickConfirm and nothing
 * else, so any closing after it is up to that method.
 */
export default prefab(MiliCollegeDialogBox, (box) => (
  <HoverFrame width={640} height={480} titleRef={(label) => (box.title = label)} onClose={() => box.close()}>
    <Body text={caption(CollegeText.RestoreHint)} tone="soft" top={96} />
    <Well width={400} height={208} top={148}>
      <PlainList ref={(list) => (box.values = list)} row={attributeItemPrefab} />
    </Well>
    <KeyLine>
      <QuietButton text={caption(UIText.Cancel)} onClick={() => box.close()} />
      <PrimaryButton text={caption(UIText.Confirm)} onClick={() => box.onClickConfirm()} />
    </KeyLine>
  </HoverFrame>
));
