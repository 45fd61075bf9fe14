/*
 * Shows a legion position as an icon beside its name; assigning `shown` updates both from the
 * position's number, once the prefab's refs are set.
 */
import { Component, element, prefab, Sprite, type Label } from '@/engine';
import type { LegionPositionType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { Body, palette, Row } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';

/** A position's icon, and its name in its colour. */
export class PositionTag extends Component {
  icon!: Sprite;
  label!: Label;

  set shown(position: LegionPositionType) {
    this.icon.frame = frames.getSpriteFrameOfLegionPosition(position);
    this.label.text = ModelMgr.LegionModel.getLegionPositionName(position);
    // `||` rather than `??`, because the model answers with an empty string for a position without
    // a row, and that too must fall back to the normal text colour.
    this.label.color = ModelMgr.LegionModel.getLegionPositionColor(position) || palette.text;
  }
}

export const PositionTagView = element(
  prefab(PositionTag, (tag) => (
    <Row>
      <Sprite ref={(icon) => (tag.icon = icon)} width={32} height={32} fit="contain" />
      <Body ref={(label) => (tag.label = label)} />
    </Row>
  )),
);
