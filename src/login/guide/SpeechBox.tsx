import { component, Component, element, prefab, Sprite, type Label } from '@/engine';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { Frozen } from '@/runtime/rules/records';
import { caption } from '@/runtime/text';
import { Heading, Plate, RichParagraph } from '@/ui/kit';
import { DialoguePositionType } from './rules/guideEnums';
import type { GuideDialogueRow } from './tables';
import { Typewriter } from './Typewriter';

const HEAD_BOX = { width: 560, height: 132 };
const BODY_BOX = { width: 1040, height: 190 };
const FIGURE = { x: 330, y: 40, height: 960 };

/** Somebody speaks: a name, and the line as it is typed. */
export class SpeechBox extends Component {
  LabName!: Label;
  RtContent!: Typewriter;
  /** The speaker's figure. A box without one is narrow, and keeps to an edge of the window. */
  ImgNPC: Sprite | null = null;
  /** The height at which the row wants it. */
  home = 0;

  say({ name, content, subtitleSpeed, draw, positionType, position }: Frozen<GuideDialogueRow>): void {
    const [x = 0, y = 0] = position.map(Number);
    this.node.active = true;
    this.node.setPosition(x, (this.home = y));
    if (!this.ImgNPC) this.node.insets = x < 0 ? { left: 0 } : { right: 0 };
    this.LabName.text = caption(name);
    this.RtContent.type(ResTableMgr.GetTextById(content), subtitleSpeed);
    if (!this.ImgNPC) return;
    this.ImgNPC.picture = ResTableMgr.GetResourceNameByID(draw);
    this.ImgNPC.node.x = positionType === DialoguePositionType.Left ? -FIGURE.x : FIGURE.x;
  }
}

/** The ship's voice: a head. */
export const HeadBoxView = element(
  prefab(SpeechBox, (box) => (
    <node {...HEAD_BOX} active={false}>
      <Plate fill />
      <Heading ref={(label) => (box.LabName = label)} left={150} top={14} tone="light" />
      <RichParagraph
        left={150}
        right={20}
        top={50}
        with={component(Typewriter, { ref: (text) => (box.RtContent = text) })}
      />
    </node>
  )),
);

/** A person, in half figure. */
export const BodyBoxView = element(
  prefab(SpeechBox, (box) => (
    <node {...BODY_BOX} active={false}>
      <Sprite ref={(figure) => (box.ImgNPC = figure)} y={FIGURE.y} height={FIGURE.height} />
      <Plate fill />
      <Heading ref={(label) => (box.LabName = label)} left={40} top={20} tone="light" />
      <RichParagraph
        left={40}
        right={40}
        top={64}
        size={26}
        tone="text"
        with={component(Typewriter, { ref: (text) => (box.RtContent = text) })}
      />
    </node>
  )),
);
