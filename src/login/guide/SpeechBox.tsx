import { component, Component, element, prefab, Sprite, type Label, type Node } from '@/engine';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { Frozen } from '@/runtime/rules/records';
import { caption } from '@/runtime/text';
import { Heading, PopupGround, RichParagraph, Sign, sway } from '@/ui/kit';
import { DialoguePositionType } from './rules/guideEnums';
import { ShipVoiceView, type ShipVoice } from './ShipVoice';
import type { GuideDialogueRow } from './tables';
import { Typewriter } from './Typewriter';

const HEAD_BOX = { width: 720, height: 136 };
const BODY_BOX = { width: 1040, height: 190 };
/** Between the ship's voice and the window's edge. */
const EDGE = 8;
/** Where rows have that edge, from the middle. */
const HALF = 668;
const FIGURE = { x: 330, y: 40, height: 960 };

/** Somebody speaks: a name, and the line as it is typed. */
export class SpeechBox extends Component {
  LabName!: Label;
  RtContent!: Typewriter;
  /** Shows, once the line is out, that any touch leads on. */
  next!: Node;
  /** Who speaks: the ship, or a person in half figure. */
  voice: ShipVoice | null = null;
  ImgNPC: Sprite | null = null;
  /** The height at which the row wants it. */
  home = 0;
  private goesOn = false;

  say(row: Frozen<GuideDialogueRow>, goesOn: boolean): void {
    const [x = 0, y = 0] = row.position.map(Number);
    const line = ResTableMgr.GetTextById(row.content);
    this.goesOn = goesOn;
    this.home = y;
    this.node.active = true;
    this.LabName.text = caption(row.name);
    this.voice?.say(line);
    this.RtContent.type(line, row.subtitleSpeed);
    if (this.voice) this.node.insets = x > 0 ? { right: EDGE + HALF - x } : { left: EDGE + HALF + x };
    if (!this.ImgNPC) return;
    this.node.x = x;
    this.ImgNPC.picture = ResTableMgr.GetResourceNameByID(row.draw);
    this.ImgNPC.node.x = row.positionType === DialoguePositionType.Left ? -FIGURE.x : FIGURE.x;
  }

  override update(): void {
    this.next.visible = this.goesOn && !this.RtContent.isTyping;
  }
}

const Next = ({ box }: { box: SpeechBox }) => (
  <node ref={(node) => (box.next = node)} right={16} bottom={12} width={28} height={28} visible={false}>
    <Sign sign="down" size={28} tone="warm" with={sway('y', 0.9, 0, -6)} />
  </node>
);

/** The ship's voice. It keeps to an edge of the window, mostly the left one. */
export const HeadBoxView = element(
  prefab(SpeechBox, (box) => (
    <node {...HEAD_BOX} active={false}>
      <node fill left={100}>
        <PopupGround />
      </node>
      <Heading ref={(label) => (box.LabName = label)} left={216} top={14} tone="light" />
      <RichParagraph
        left={216}
        right={24}
        top={50}
        size={24}
        lineHeight={1.4}
        tone="text"
        with={component(Typewriter, { ref: (text) => (box.RtContent = text) })}
      />
      <Next box={box} />
      <ShipVoiceView ref={(voice) => (box.voice = voice)} left={0} />
    </node>
  )),
);

/** A person, in half figure. */
export const BodyBoxView = element(
  prefab(SpeechBox, (box) => (
    <node {...BODY_BOX} active={false}>
      <Sprite ref={(figure) => (box.ImgNPC = figure)} y={FIGURE.y} height={FIGURE.height} />
      <PopupGround />
      <Heading ref={(label) => (box.LabName = label)} left={40} top={20} tone="light" />
      <RichParagraph
        left={40}
        right={40}
        top={64}
        size={28}
        tone="text"
        with={component(Typewriter, { ref: (text) => (box.RtContent = text) })}
      />
      <Next box={box} />
    </node>
  )),
);
