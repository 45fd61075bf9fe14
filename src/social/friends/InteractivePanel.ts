import { shifted, type Label, type Node } from '@/engine';
import type { PlayerBrief } from '@/player/messages';
import { EffectType } from '@/runtime/config/SoundEnum';
import { SoundManager } from '@/runtime/sound/SoundManager';
import type { Badges } from '@/social/chat/talk/Badges';
import type { CommonHead } from '@/ui/player';
import { actionsOn, perform, type PlayerAction } from '@/ui/player/playerActions';
import { popUpAt } from '@/ui/PointPopup';
import { Overlay, type InteractivePanelData } from '@/ui/tips/Overlay';

/** From what was tapped to the popup's middle, in the popup's widths. */
const ASIDE = 0.65;

/** Who somebody is, and what the player can do with him. */
export class InteractivePanel extends Overlay<InteractivePanelData> {
  body!: Node;
  head!: CommonHead;
  nameLabel!: Label;
  badges!: Badges;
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

  private introduce(player: PlayerBrief): void {
    const { name, headId, militaryRank, legionId, legionCodeName } = player;
    const hasLegion = legionId > 0;
    this.head.load({ HeadID: headId, MilitaryRankID: militaryRank });
    this.nameLabel.text = name;
    this.badges.show(player);
    this.legionLabel.text = legionCodeName;
    this.legionLabel.node.active = hasLegion;
    this.noLegionTip.active = !hasLegion;
  }
}
