import { element, prefab, type Label, type Markup, type Point, type RichText } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { Heading, Popup, RichParagraph } from '@/ui/kit';
import { PointPopup } from '@/ui/PointPopup';

export interface ItemTipsData {
  Title: string;
  Content: Markup;
  /** Where the touched node is. Without it the tip stands in the middle of the screen. */
  WorldPosition?: Point;
  OffsetPosition?: Point;
}

const SIZE = { width: 400, leastHeight: 178, padding: 20, head: 50, foot: 15 };

/** A titled text beneath what was touched. */
export class CommonItemTips extends PointPopup {
  LabTitle!: Label;
  RTContent!: RichText;

  show({ Title, Content, WorldPosition: at, OffsetPosition: by = { x: 0, y: 0 } }: ItemTipsData): void {
    SoundManager.playEffectByID(EffectType.tips_on);
    this.LabTitle.text = Title;
    this.RTContent.text = Content;
    this.Body.height = Math.max(SIZE.leastHeight, SIZE.head + this.RTContent.node.height + SIZE.foot);
    this.openAt(at && { x: at.x + by.x, y: at.y + by.y - 0.75 * this.Body.height });
  }
}

export const CommonItemTipsView = element(
  prefab(CommonItemTips, (tip) => (
    <node fill>
      <Popup name="Body" width={SIZE.width}>
        <Heading ref={(label) => (tip.LabTitle = label)} left={SIZE.padding} top={13} />
        <RichParagraph
          ref={(text) => (tip.RTContent = text)}
          left={SIZE.padding}
          right={SIZE.padding}
          top={SIZE.head}
        />
      </Popup>
    </node>
  )),
);
