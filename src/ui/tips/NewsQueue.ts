import { Component, type Markup } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { UIManager } from '@/ui/UIManager';
import { HoldsNews } from './HoldsNews';

/**
 * What a push announces, such as a battle or a reward, is on the screen by then; and a toast has moved up before the
 * next one comes.
 */
const CALM_SECONDS = 0.5;

/** Screens with room for a toast: the ship, the world and the war room's map. */
const ROOMY = [UIPanelType.MainUI, UIPanelType.WarRoomPanel];

function hasRoom(): boolean {
  const { foremost } = UIManager.uiPanelManager;
  const isInMainScene = SceneMgr.IsMainScene() && !SceneMgr.isSwtiching;
  const isRoomy = foremost !== undefined && ROOMY.includes(foremost.UIPanelType);
  return isInMainScene && isRoomy && !HoldsNews.isAnyShown;
}

interface News {
  text: Markup;
  isStillNews(): boolean;
  onTold?(): void;
}

/**
 * News that the player has not just asked for. It waits until he is back from a battle, whose outcome it would give
 * away, and looks at a picture rather than at rows and keys. It comes piece by piece, and makes way for what opens.
 */
export class NewsQueue extends Component {
  private waiting: News[] = [];
  /** Their toasts may still be there. */
  private told: Markup[] = [];
  private calmSeconds = 0;

  add(news: News): void {
    this.waiting.push(news);
    this.calmSeconds = 0;
  }

  override update(dt: number): void {
    if (this.waiting.length + this.told.length === 0) return;
    const isRoomy = hasRoom();
    if (!isRoomy) for (const text of this.told.splice(0)) UIManager.CommonTipsManager.toasts.remove(text);
    this.calmSeconds = isRoomy && NetworkMgr.openRequests.isEmpty ? this.calmSeconds + dt : 0;
    if (this.calmSeconds < CALM_SECONDS) return;
    this.waiting = this.waiting.filter((each) => each.isStillNews());
    const news = this.waiting.shift();
    if (!news) return;
    this.calmSeconds = 0;
    this.told.push(news.text);
    EventMgr.emit(CustomEvents.ShowSystemTips, news.text);
    news.onTold?.();
  }
}
