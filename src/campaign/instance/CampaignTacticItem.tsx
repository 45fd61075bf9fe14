/*
 * Puts a tactic's face on a pressable card. setData keeps the tactic, so that a press can pass it
 * on together with the card's world position.
 */
import type { TacticInfo } from '@/campaign/messages';
import { Component, prefab, type Point } from '@/engine';
import { Pressable, Tag } from '@/ui/kit';
import { TACTIC_CARD, TacticFaceView, type TacticFace } from './TacticFace';

/** A tactic of the bar. */
class CampaignTacticItem extends Component {
  face!: TacticFace;
  tactic: TacticInfo | null = null;

  setData(tactic: TacticInfo): void {
    this.tactic = tactic;
    this.face.show(tactic);
  }
}

/**
 * Until setData has run, tactic is null and a press is ignored.
 */
export const tacticItemPrefab = (onPick: (tactic: TacticInfo, at: Point) => void) =>
  prefab(CampaignTacticItem, (item) => (
    <Pressable {...TACTIC_CARD} onClick={() => item.tactic && onPick(item.tactic, item.node.toWorld())}>
      <Tag fill />
      <TacticFaceView ref={(face) => (item.face = face)} />
    </Pressable>
  ));
