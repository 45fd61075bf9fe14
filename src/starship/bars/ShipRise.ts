import { call, Component, delay, fadeOut, tween, type Label, type Node } from '@/engine';
import { FacilityType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { levelText } from '@/runtime/text';
import { onAnyEvent, whileEnabled } from '@/runtime/wiring';
import { effectChanges, type EffectChange } from '@/starship/upgrade/EffectRow';
import { popIn } from '@/ui/kit';
import type { TemplateList } from '@/ui/list';
import { ownStorage } from '@/ui/ownStorage';
import type { HoldsNews } from '@/ui/tips/HoldsNews';
import { UIManager } from '@/ui/UIManager';

const TIMES = { wait: 0.2, stay: 2.6, fade: 0.5 };

/** Celebrates the ship's new level, also one that came while the player was away. A touch ends it early. */
export class ShipRise extends Component {
  banner!: Node;
  level!: Label;
  gains!: TemplateList<EffectChange>;
  /** On once it has its turn: the banner would sweep the news away. */
  hush!: HoldsNews;
  /** The panel that it is a part of. It waits until no other lies over that. */
  screen = UIPanelType.MainUI;

  /** At home, the functions that the level opens are announced first, each with its lesson. */
  private get hasTurn(): boolean {
    const isLast = this.screen !== UIPanelType.MainUI || ModelMgr.UnlockModel.CacheUnlockData.length === 0;
    return isLast && UIManager.isTopPanel(this.screen) && !UIManager.GuideManager.isOnScreen;
  }

  private readonly awaitTurn = (hasTurn = false) => {
    this.hush.enabled = hasTurn;
    this.scheduleOnce(this.offer, TIMES.wait);
  };

  private readonly offer = () => {
    const { level } = ModelMgr.PlayerModel.getBasicInfo();
    const seen = Number(ownStorage.getItem('seenShipLevel') ?? level);
    const { hasTurn } = this;
    // Twice in a row: between two steps of a lesson there is a moment without any.
    if (seen < level && !(hasTurn && this.hush.enabled)) return this.awaitTurn(hasTurn);
    this.hush.enabled = false;
    ownStorage.setItem('seenShipLevel', String(level));
    if (seen < level) this.celebrate(seen, level);
  };

  hide(): void {
    this.banner.active = false;
  }

  protected override onAttach(): void {
    whileEnabled(this, onAnyEvent([CustomEvents.ActorPushActorLevel, CustomEvents.RoleDataTaken], this.awaitTurn));
  }

  protected override onEnable(): void {
    this.hide();
    this.awaitTurn();
  }

  private celebrate(from: number, to: number): void {
    const { banner } = this;
    const rows = ModelMgr.ConsoleModel.getFacilityDataByID(FacilityType.STAR_SHIP)?.Config.facilityUpCfg;
    this.level.text = levelText(to);
    this.gains.fill(effectChanges(rows?.[from], rows?.[to]).filter(({ now, next }) => now !== next));
    banner.active = true;
    popIn(banner);
    tween(
      banner,
      delay(TIMES.stay),
      fadeOut(TIMES.fade),
      call(() => this.hide()),
    );
    SoundManager.playEffectByID(EffectType.rank_up);
  }
}
