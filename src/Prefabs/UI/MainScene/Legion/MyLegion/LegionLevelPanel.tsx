/*
 * Shows a legion's level, its experience and what the next upgrade brings, with a key to level up.
 * The panel fills the labels, the bar and the notes, each note being a small component defined
 * here. Some refs keep only the node, since those parts have fixed text and need just showing or
 * hiding. The key asks LegionModel directly.
 */
import { Component, prefab, type Label } from '@/engine';
import { LegionText } from '@/legion/LegionText';
import { ExpBarView } from '@/legion/own/ExpBar';
import { LegionLevelPanel } from '@/legion/own/LegionLevelPanel';
import { Badge } from '@/legion/parts';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { AboutButton } from '@/ui/AboutButton';
import {
  Body,
  Caption,
  Fact,
  grid,
  Heading,
  HoverFrame,
  KeyLine,
  Lead,
  PrimaryButton,
  Row,
  Sign,
  Value,
  Well,
} from '@/ui/kit';
import { PlainList } from '@/ui/list';

class UpgradeNote extends Component {
  /**
   * Assigned by the ref in notePrefab, so it is undefined until the row has been built.
   */
  label!: Label;

  /**
   * Receives one entry of the notes list, a plain string, and replaces the row's text, so a row
   * can be filled again.
   */
  setData(text: string): void {
    this.label.text = text;
  }
}

const notePrefab = prefab(UpgradeNote, (note) => (
  <Row gap={10}>
    <Sign sign="check" size={24} tone="light" />
    <Body ref={(label) => (note.label = label)} tone="soft" />
  </Row>
));

/**
 * The heading, notes and top-level message share one Well, so the panel has to hide some when it
 * shows the others. The caption on who may level up likewise shares the bottom with the key.
 */
export default prefab(LegionLevelPanel, (panel) => (
  <HoverFrame
    width={640}
    height={560}
    title={caption(LegionText.LevelTitle)}
    besideTitle={<AboutButton text={LegionText.AboutLevels} />}
    onClose={() => panel.close()}
  >
    <Badge ref={(badge) => (panel.badge = badge)} size={120} left={grid.padding} top={96} />
    <Fact text={caption(LegionText.Level)} left={176} top={100}>
      <Value ref={(label) => (panel.level = label)} />
    </Fact>
    <ExpBarView ref={(bar) => (panel.exp = bar)} left={176} right={grid.padding} top={156} />
    <Well left={grid.padding} right={grid.padding} top={240} bottom={120}>
      <Heading ref={(label) => (panel.heading = label)} left={20} top={18} />
      <PlainList
        ref={(list) => (panel.notes = list)}
        name="Notes"
        row={notePrefab}
        align="start"
        gap={12}
        left={20}
        top={68}
      />
      <Lead ref={(label) => (panel.topPart = label.node)} text={caption(LegionText.AtTheTop)} tone="warm" y={-20} />
    </Well>
    <Caption ref={(label) => (panel.whoLevelsUp = label.node)} text={caption(LegionText.WhoLevelsUp)} bottom={48} />
    <KeyLine>
      <PrimaryButton
        ref={(key) => (panel.levelUpKey = key.node)}
        text={caption(LegionText.LevelUp)}
        onClick={() => ModelMgr.LegionModel.onReqMsgLegionLevelUp()}
      />
    </KeyLine>
  </HoverFrame>
));
