/*
 * Lists a dungeon's rules as paragraphs and hides itself when there are none. The list has to be
 * filled first, because its height then decides both how high the area is and whether it scrolls.
 */
import { Component, element, prefab, RichText, type ScrollView } from '@/engine';
import { richCaption } from '@/runtime/text';
import { RichParagraph, ScrollArea } from '@/ui/kit';
import { PlainList, type TemplateList } from '@/ui/list';

const MOST_HEIGHT = 108;

/** A dungeon's rules, one beneath the other. Where they need more room than there is, they scroll. */
export class SpecialRules extends Component {
  view!: ScrollView;
  lines!: TemplateList<number>;

  show(textIds: readonly number[]): void {
    this.node.active = textIds.length > 0;
    this.lines.fill(textIds);
    this.node.height = Math.min(this.lines.node.height, MOST_HEIGHT);
    this.view.enabled = this.lines.node.height > MOST_HEIGHT;
  }
}

/**
 * Serves as the list's row without a component of its own: `setData` writes straight to the
 * paragraph.
 */
const lineOf = (width: number) => ({
  instantiate() {
    const node = <RichParagraph width={width} size={20} lineHeight={1.3} tone="text" />;
    return { node, setData: (textId: number) => (node.requireComponent(RichText).text = richCaption(textId)) };
  },
});

export const specialRulesView = (width: number) =>
  element(
    prefab(SpecialRules, (rules) => (
      <ScrollArea ref={(view) => (rules.view = view)} width={width}>
        <PlainList ref={(list) => (rules.lines = list)} row={lineOf(width)} gap={4} />
      </ScrollArea>
    )),
  );
