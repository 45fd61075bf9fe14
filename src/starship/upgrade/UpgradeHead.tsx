/*
 * Shows the picture, name, level and description of one thing that can be upgraded. The view
 * builds the nodes and hands them to the component, whose setData then only fills them in.
 */
import { Component, element, prefab, Sprite, type Label } from '@/engine';
import { Column, Name, Paragraph, Value, Well } from '@/ui/kit';

interface UpgradeHeadData {
  frame: string;
  name: string;
  level: number;
  maxLv: number;
  description: string;
}

/** The top of a detail: what the thing is, and how far it has risen. Give it a width. */
export class UpgradeHead extends Component {
  picture!: Sprite;
  nameLabel!: Label;
  levelLabel!: Label;
  description!: Label;

  setData({ frame, name, level, maxLv, description }: UpgradeHeadData): void {
    this.picture.frame = frame;
    this.nameLabel.text = name;
    // Level 3 of 10 reads "3/10".
    this.levelLabel.text = `${level}/${maxLv}`;
    this.description.text = description;
  }
}

/**
 * The root sets a height but no width, and the description is pinned to both of its sides, so the
 * width given from outside decides where the text wraps. The column at 100 stands 16 clear of the
 * 84 wide picture frame.
 */
export const UpgradeHeadView = element(
  prefab(UpgradeHead, (head) => (
    <node height={160}>
      <Well left={0} top={0} width={84} height={84}>
        <Sprite ref={(picture) => (head.picture = picture)} width={64} height={64} fit="contain" />
      </Well>
      <Column left={100} top={2} gap={2} align="start">
        <Value ref={(label) => (head.nameLabel = label)} />
        <Name ref={(label) => (head.levelLabel = label)} tone="light" bold />
      </Column>
      <Paragraph ref={(label) => (head.description = label)} size={20} left={0} right={0} top={94} />
    </node>
  )),
);
