import { Component, NineSlice, prefab, type Label, type Node, type Prefab } from '@/engine';
import { Body, Pressable } from '@/ui/kit';

/** What a bubble adds to the size of its content. Its tail takes a part of the width. */
const RIM = { width: 36, height: 17, tail: 8 };
const WIDEST_LINE = 386;

interface TalkItemData<Content> {
  Content: Content;
  IsSelf: boolean;
}

export interface Words {
  text: string;
  color: string;
}

/** A message's content in its speech bubble, whose tail points at the speaker. */
export abstract class TalkItem<Content> extends Component {
  ground!: NineSlice;
  inside!: Node;
  private shown: TalkItemData<Content> | null = null;

  protected abstract fill(content: Content, isSelf: boolean): void;

  /** For a kind that can be tapped. */
  protected open?(content: Content): void;

  load(data: TalkItemData<Content>): void {
    const { node, ground, inside } = this;
    const side = data.IsSelf ? -1 : 1;
    this.shown = data;
    this.fill(data.Content, data.IsSelf);
    node.setSize(inside.width + RIM.width, inside.height + RIM.height);
    inside.x = (side * RIM.tail) / 2;
    ground.frame = data.IsSelf ? 'Kit/bubble-own' : 'Kit/bubble';
    ground.node.scaleX = side;
  }

  protected override onAttach(): void {
    if (!this.open) return;
    this.node.addComponent(Pressable, { onClick: () => this.shown && this.open?.(this.shown.Content) });
  }
}

/** The layout of a `TalkItem`. Its one child is what stands inside, and gives it its size. */
export const Bubble = <Content,>({ item, children }: { item: TalkItem<Content>; children: Node }) => (
  <node>
    <NineSlice ref={(ground) => (item.ground = ground)} frame="Kit/bubble" fill />
    {(item.inside = children)}
  </node>
);

/** A bubble with one text. */
export abstract class TalkLine<Content> extends TalkItem<Content> {
  label!: Label;

  protected abstract wordsOf(content: Content): Words;

  protected fill(content: Content): void {
    this.label.configure(this.wordsOf(content));
  }
}

export const talkLinePrefab = <Content,>(kind: new () => TalkLine<Content>): Prefab<TalkLine<Content>> =>
  prefab(kind, (item) => (
    <Bubble item={item}>
      <Body ref={(label) => (item.label = label)} align="left" lineHeight={1.35} maxWidth={WIDEST_LINE} />
    </Bubble>
  ));
