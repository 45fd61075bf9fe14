import { Component, type Markup } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { UIManager } from '@/ui/UIManager';

/** What a push announces, such as a battle or a reward, is on the screen by then. */
const CALM_SECONDS = 0.5;

function isCalm(): boolean {
  const { hover, foremost } = UIManager.uiPanelManager;
  const isAtHome = SceneMgr.IsMainScene() && !SceneMgr.isSwtiching;
  return isAtHome && NetworkMgr.openRequests.isEmpty && !hover.top && !foremost?.panel.isGreatMoment;
}

/**
 * News that the player has not just asked for. It waits until he is back from a battle, whose outcome it would give
 * away, and until no pop-up or great moment lies beneath it.
 */
export class NewsQueue extends Component {
  private waiting: Markup[] = [];
  private calmSeconds = 0;

  add(news: Markup): void {
    this.waiting.push(news);
    this.calmSeconds = 0;
  }

  override update(dt: number): void {
    if (this.waiting.length === 0) return;
    this.calmSeconds = isCalm() ? this.calmSeconds + dt : 0;
    if (this.calmSeconds < CALM_SECONDS) return;
    for (const news of this.waiting.splice(0)) EventMgr.emit(CustomEvents.ShowSystemTips, news);
  }
}
