/*
 * Lays out the pass screen: a list of pass items running sideways, and a foot line with the
 * experience text and a help sign. The level-up view is handed over as the frame's overlay, apart
 * from the content, and the panel reaches it through a ref.
 */
import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { passItemPrefab } from '@/strategy/pass/PassCheckItem';
import { LevelUpView } from '@/strategy/pass/PassCheckLevelUp';
import { PassCheckPanel } from '@/strategy/pass/PassCheckPanel';
import { PassText } from '@/strategy/pass/PassText';
import { FullFrame, grid, HelpButtonView, RichBody, Row, SignButton } from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { ResourceBar } from '@/ui/resources/PropertyUI';
import { UIManager } from '@/ui/UIManager';

/**
 * Used both as the list's bottom inset and as the foot line's height, so the two meet without
 * overlapping.
 */
const FOOT = 56;

export default prefab(PassCheckPanel, (panel) => (
  <FullFrame
    picture="Places/room-starmap"
    title={caption(PassText.Title)}
    besideTitle={<HelpButtonView jumpId={1101} />}
    head={<ResourceBar screen="PassCheckPanel" />}
    overlay={<LevelUpView ref={(piece) => (panel.levelUp = piece)} />}
    onBack={() => panel.close()}
  >
    <node fill bottom={FOOT}>
      <PlainList ref={(list) => (panel.rows = list)} row={passItemPrefab} direction="row" gap={grid.gap} />
    </node>
    <Row bottom={0} height={FOOT}>
      <RichBody ref={(text) => (panel.LabExp = text)} />
      <SignButton
        name="BtnExpTips"
        sign="info"
        size={26}
        tone="soft"
        onClick={() => UIManager.showHelpHoverPanel(PassText.AboutExp)}
      />
    </Row>
  </FullFrame>
));
