import { shifted, type Label, type Node, type Sprite } from '@/engine';
import type { PlayerBrief } from '@/player/messages';
import { EffectType } from '@/runtime/config/SoundEnum';
import { SoundManager } from '@/runtime/sound/SoundManager';
import type { CommonHead } from '@/ui/player';
import { actionsOn, perform, type PlayerAction } from '@/ui/player/playerActions';
import { popUpAt } from '@/ui/PointPopup';
import { Overlay, type InteractivePanelData } from '@/ui/tips/Overlay';
import { frames } from '@/ui/tools/frames';

/** From what was tapped to the popup's middle, in the popup's widths. */
const ASIDE = 0.65;

/** Who somebody is, and what the player can do with him. */
export class InteractivePanel extends Overlay<InteractivePanelData> {
  body!: Node;
  head!: CommonHead;
  nameLabel!: Label;
  rank!: Sprite;
  position!: Sprite;
  legionLabel!: Label;
  noLegionTip!: Node;
  readonly keys = new Map<PlayerAction, Node>();
  private player: PlayerBrief | null = null;

  show({ PlayerInfo, WorldPosition }: InteractivePanelData): void {
    const { node, body } = this;
    const offered = actionsOn(PlayerInfo);
    this.player = PlayerInfo;
    this.introduce(PlayerInfo);
    for (const [action, key] of this.keys) key.active = offered.includes(action);
    popUpAt(node, body, WorldPosition && shifted(WorldPosition, { x: ASIDE * body.width, y: -body.height / 2 }));
    SoundManager.playEffectByID(EffectType.open_2);
  }

  override hide(): void {
    if (this.node.active) SoundManager.playEffectByID(EffectType.close_2);
    super.hide();
  }

  take(action: PlayerAction): void {
    if (this.player) perform(action, this.player);
    this.hide();
  }

  private introduce({ name, headId, militaryRank, legionId, legionCodeName, legionPosition }: PlayerBrief): void {
    const hasLegion = legionId > 0;
    this.head.load({ HeadID: headId, MilitaryRankID: militaryRank });
    this.nameLabel.text = name;
    this.rank.frame = frames.getSpriteFrameOfMilitaryRankBadge(militaryRank).Small;
    this.position.frame = hasLegion ? frames.getSpriteFrameOfLegionPosition(legionPosition) : '';
    this.position.node.active = this.position.frame !== '';
    this.legionLabel.text = legionCodeName;
    this.legionLabel.node.active = hasLegion;
    this.noLegionTip.active = !hasLegion;
  }
}
