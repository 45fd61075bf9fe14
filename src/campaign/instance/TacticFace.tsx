/*
 * Shows a tactic's icon, title and sender, for reuse inside the tactic bar's cards and the rows of
 * the choice panel. The look comes from the tactic's id, the sender's line from the name and
 * codeName in the message.
 */
import type { TacticInfo } from '@/campaign/messages';
import { Component, element, prefab, Sprite, type Label, type RichText } from '@/engine';
import { captionTitle } from '@/runtime/text';
import { Body, RichBody } from '@/ui/kit';
import { convertToCommonFrameString } from '@/ui/player';
import { tacticLook } from './looks';

/**
 * CampaignTacticItem spreads the same size onto its pressable, so card and face keep matching.
 */
export const TACTIC_CARD = { width: 152, height: 144 };

/** A tactic's icon and name, and who sent it. */
export class TacticFace extends Component {
  icon!: Sprite;
  title!: Label;
  owner!: RichText;

  show({ id, name, codeName }: TacticInfo): void {
    const look = tacticLook(id);
    // An id without a look leaves icon, title and owner unchanged, so a reused face keeps its
    // former tactic.
    if (!look) return;
    this.icon.frame = look.icon;
    this.title.text = captionTitle(look.text);
    this.owner.text = convertToCommonFrameString(name, codeName);
  }
}

export const TacticFaceView = element(
  prefab(TacticFace, (face) => (
    <node {...TACTIC_CARD}>
      <Sprite ref={(icon) => (face.icon = icon)} width={72} height={72} top={8} />
      <Body ref={(label) => (face.title = label)} bold y={-24} />
      <RichBody ref={(text) => (face.owner = text)} size={20} opacity={180} y={-52} />
    </node>
  )),
);
