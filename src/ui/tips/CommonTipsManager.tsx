import { Component, component, element, prefab, type Markup } from '@/engine';
import { prefabLibrary } from '@/runtime/assets/prefabLibrary';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { log } from '@/runtime/log';
import { onEvent, whileAlive } from '@/runtime/wiring';
import { UIManager } from '@/ui/UIManager';
import { UIPanelDef } from '@/ui/UIPanelDef';
import { CommonGoodsTipsView, type CommonGoodsTips, type GoodsTipsData } from './CommonGoodsTips';
import { CommonItemTipsView, type CommonItemTips, type ItemTipsData } from './CommonItemTips';
import { keptNews } from './keptNews';
import { NewsQueue } from './NewsQueue';
import { Overlay, type InteractivePanelData, type ShareMessagePanelData } from './Overlay';
import { ToastColumn } from './ToastColumn';

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    ShowItemTips: ItemTipsData;
    ShowCommonTips: GoodsTipsData;
  }
}

/** The order of drawing, lowest first. */
enum Level {
  NewChapter,
  ShareMessage,
  Interactive,
  TeamTips,
  ItemTip,
  GoodsTip,
  Broadcast,
  Toasts,
}

/** The prefabs that features bring. */
const PATHS = {
  [Level.NewChapter]: UIPanelDef[UIPanelType.NewChapterPanel].path,
  [Level.ShareMessage]: './Prefabs/Common/ShareMessagePanel',
  [Level.Interactive]: './Prefabs/Common/InteractivePanel',
  [Level.TeamTips]: './Prefabs/Common/OnTeamTips',
  [Level.Broadcast]: UIPanelDef[UIPanelType.BroastMessagePanel].path,
};

type FeatureLevel = keyof typeof PATHS;

const OVERLAYS = [Level.NewChapter, Level.ShareMessage, Level.Interactive, Level.Broadcast] as const;

/** The layer above every panel: toasts, tips, and the overlays of other features. */
export class CommonTipsManager extends Component {
  toasts!: ToastColumn;
  news!: NewsQueue;
  itemTip!: CommonItemTips;
  goodsTip!: CommonGoodsTips;
  private readonly overlays = new Map<Level, Overlay<unknown>>();

  showSystemTips(text: Markup): void {
    this.toasts.add(text);
  }

  /** A toast for what the player has not just asked for. It waits for a calm moment, unless it is old news by then. */
  showNews(text: Markup, isStillNews = () => true): void {
    this.news.add({ text, isStillNews });
  }

  private tellKeptNews(): void {
    const text = keptNews.read();
    if (text) this.news.add({ text, isStillNews: () => keptNews.read() === text, onTold: keptNews.drop });
  }

  showItemTips(data: ItemTipsData): void {
    this.itemTip.show(data);
  }

  showCommonGoodsTips(data: GoodsTipsData): void {
    this.goodsTip.show(data);
  }

  showNewChapterPanel(): void {
    UIManager.whenInMainScene(() => this.withOverlay(Level.NewChapter, (panel) => panel.show(undefined)));
  }

  showShareMessagePanel(data: ShareMessagePanelData): void {
    UIManager.whenInMainScene(() => this.withOverlay(Level.ShareMessage, (panel) => panel.show(data)));
  }

  showInteractivePanel(data: InteractivePanelData): void {
    UIManager.whenInMainScene(() => this.withOverlay(Level.Interactive, (panel) => panel.show(data)));
  }

  /** What hangs on a screen goes with it. The announcement comes again, since the war room waits for its key. */
  leaveScene(): void {
    for (const tip of [this.itemTip, this.goodsTip]) tip.close();
    const isAnnouncing = this.overlays.get(Level.NewChapter)?.node.active;
    for (const level of [Level.NewChapter, Level.ShareMessage, Level.Interactive]) {
      const overlay = this.overlays.get(level);
      if (overlay?.node.active) overlay.hide();
    }
    if (isAnnouncing) this.showNewChapterPanel();
  }

  isShowBroastMessagePanel(shown: boolean): void {
    this.withOverlay(Level.Broadcast, (banner) => (shown ? banner.show(undefined) : banner.hide()));
  }

  createOnTeamTips(): void {
    this.withPrefab(Level.TeamTips, (make) => make());
  }

  protected override onLoad(): void {
    whileAlive(
      this,
      onEvent(CustomEvents.ShowSystemTips, (tip) => this.showSystemTips(typeof tip === 'string' ? tip : tip.content)),
      onEvent(CustomEvents.ShowItemTips, (data) => this.showItemTips(data)),
      onEvent(CustomEvents.ShowCommonTips, (data) => this.showCommonGoodsTips(data)),
      onEvent(CustomEvents.BattleSceneBackToMain, () => this.tellKeptNews()),
    );
    for (const level of OVERLAYS) this.withOverlay(level);
  }

  /** Makes the overlay unless that is done. Requests that come while it loads are served in their order. */
  private withOverlay(level: (typeof OVERLAYS)[number], use?: (overlay: Overlay<unknown>) => void): void {
    this.withPrefab(level, (make) => {
      let overlay = this.overlays.get(level);
      if (!overlay) {
        const made = make();
        if (!(made instanceof Overlay)) throw new Error(`${made.node.name} is no overlay`);
        this.overlays.set(level, (overlay = made));
        overlay.hide();
      }
      use?.(overlay);
    });
  }

  private withPrefab(level: FeatureLevel, use: (make: () => Component) => void): void {
    prefabLibrary.load(PATHS[level], (error, source) => {
      if (!source) return log.error(error);
      if (this.isValid) use(() => this.place(source.instantiate(), level));
    });
  }

  private place(made: Component, level: Level): Component {
    made.node.zIndex = level;
    this.node.addChild(made.node);
    return made;
  }
}

export const TipsLayer = element(
  prefab(CommonTipsManager, (tips) => (
    <node fill with={component(NewsQueue, { ref: (news) => (tips.news = news) })}>
      <CommonItemTipsView ref={(tip) => (tips.itemTip = tip)} zIndex={Level.ItemTip} />
      <CommonGoodsTipsView ref={(tip) => (tips.goodsTip = tip)} zIndex={Level.GoodsTip} />
      <ToastColumn ref={(toasts) => (tips.toasts = toasts)} name="CommonSystemTipsBox" zIndex={Level.Toasts} />
    </node>
  )),
);
