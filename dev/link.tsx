/*
 * Launches the game with no models and rewrites one label on each update from the state of the
 * link. A one-second timer drives the traffic: a tick sends a heartbeat when connected and
 * otherwise tries to connect. The reply comes back through a route listener, which stores the
 * round trip for the next update to show.
 */
import { Component, component, director, Label, startBrowser } from '@/engine';
import { GAME_PARTS, launch } from '@/launch/launch';
import { NetworkMgr, NetworkStatus } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { GameMgr } from '@/runtime/start/GameMgr';
import { readSettings } from '@/runtime/start/settings';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onRoute, whileAlive } from '@/runtime/wiring';

/** Keeps the game link open and shows its state, the server's time and the round trip of a heartbeat. */
class LinkMonitor extends Component {
  private sentAt = 0;
  private roundTrip = '-';

  protected override onLoad(): void {
    whileAlive(
      this,
      onRoute(RoutoType.Heartbeat, () => (this.roundTrip = `${(performance.now() - this.sentAt).toFixed(1)} ms`)),
    );
    this.schedule(() => this.probe(), 1);
  }

  override update(): void {
    this.node.requireComponent(Label).text = [
      `Link: ${NetworkStatus[NetworkMgr.getStatus()]}`,
      `Server time: ${TimeMgr.formatYYMMDDHHMMSS(TimeMgr.gameServerTime * 1000)}`,
      `Round trip: ${this.roundTrip}`,
    ].join('\n');
  }

  private probe(): void {
    if (NetworkMgr.isConnectedStatus()) {
      // Taken just before the beat, since the route listener subtracts it from the time of the
      // reply.
      this.sentAt = performance.now();
      TimeMgr.beat();
    } else if (GameMgr.isReady && NetworkMgr.getStatus() !== NetworkStatus.Connecting) {
      // A tick during a running attempt does nothing, so attempts don't pile up. The replacement
      // turns http: into ws: and https: into wss:.
      NetworkMgr.connect(location.origin.replace('http', 'ws'));
    }
  }
}

await startBrowser(document.body);
// GAME_PARTS is spread first so that the empty models and hosts after it win.
launch(readSettings(location.origin), () => location.reload(), { ...GAME_PARTS, models: {}, createHosts: () => ({}) });
director.root.addChild(<Label size={36} lineHeight={1.6} with={component(LinkMonitor)} />);
