import { Component, prefab, Solid, type Label, type Node, type RichText } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { richCaption } from '@/runtime/text';
import { Heading, palette, RichParagraph } from '@/ui/kit';
import { textIdOf, titleOf, type HelpRow } from './helpRows';

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    /** The id of the entry that a link names. */
    GotoCliskText: string;
  }
}

const HEIGHT_WITHOUT_BODY = 70;

/** An entry in the help's content, as high as its text. */
class HelpEntryItem extends Component {
  title!: Label;
  body!: RichText;
  mark!: Node;

  setData(row: HelpRow): void {
    this.title.text = titleOf(row.type, row.id);
    this.mark.active = row.selected;
    this.node.height = this.heightFor(row);
  }

  /** Sets the entry's body, to see how high it gets. */
  heightFor({ type, id }: HelpRow): number {
    this.body.text = richCaption(textIdOf(type, id));
    return HEIGHT_WITHOUT_BODY + this.body.node.height;
  }
}

export const helpInfoThrTitleItem = prefab(HelpEntryItem, (item) => (
  <node left={0} right={0} height={HEIGHT_WITHOUT_BODY}>
    <Solid ref={({ node }) => (item.mark = node)} color={palette.light} left={0} top={20} width={4} height={32} />
    <Heading ref={(label) => (item.title = label)} left={24} top={19} />
    <RichParagraph
      ref={(body) => (item.body = body)}
      left={24}
      top={60}
      width={560}
      onLink={({ param = '' }) => EventMgr.emit(CustomEvents.GotoCliskText, param)}
    />
  </node>
));
