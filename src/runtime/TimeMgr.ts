import { director, steadyTime } from '@/engine';
import { CustomEvents } from './config/CustomEvents';
import { EventMgr } from './EventMgr';
import { NetworkMgr } from './net/NetworkMgr';
import { RoutoType } from './net/RoutoType';
import { DAY, formatDate, formatDuration, HOUR, largestUnit, MINUTE, twoDigits } from './rules/time';
import { RuntimeText } from './RuntimeText';
import { SingletonBase } from './SingletonBase';
import { caption } from './text';
import { connect, onEvent, onRoute } from './wiring';

const HEARTBEAT_SECONDS = 10;
/** By so much the device's date leaves its steady clock only if it is set, or if the device has slept. */
const LEAP_MS = 2000;

/** A server time before this counts as not received. */
const MIN_TIMESTAMP = new Date(2019, 0, 1, 8).getTime() / 1000;

const AGES = [
  [360 * DAY, RuntimeText.YearsAgo],
  [30 * DAY, RuntimeText.MonthsAgo],
  [DAY, RuntimeText.DaysAgo],
  [HOUR, RuntimeText.HoursAgo],
  [MINUTE, RuntimeText.MinutesAgo],
] as const;

/** The server's clock, the one-second tick and the heartbeat. Timestamps are milliseconds, all else is seconds. */
class TimeManager extends SingletonBase {
  // An offset on the steady clock: frames stop in a background tab, and the device's date can be set at any time.
  private serverOffsetMs?: number;
  private dateOffsetMs = 0;
  private sinceTick = 0;
  private sinceHeartbeat = 0;
  private heartbeatOn = false;
  private timeScale = 1;
  private disconnect?: () => void;

  readonly formatDate = formatDate;
  readonly getTimeSnapStr = largestUnit;
  readonly addZoreToNumLessThanTen = twoDigits;

  protected override onInit(): void {
    this.disconnect = connect([
      onEvent(CustomEvents.GetRoleData, (player: { serverTime?: unknown } | undefined) =>
        this.setServerTime(player?.serverTime),
      ),
      onRoute(RoutoType.Heartbeat, ({ value }) => this.setServerTime(value)),
      () => director.visibilityChanged.add((visible) => visible && this.beat()),
    ]);
    this.reportReady();
  }

  override onUpdate(dt: number): void {
    if (this.sinceTick >= 1) {
      this.sinceTick = 0;
      EventMgr.emit(CustomEvents.SecondOver);
    }
    this.sinceTick += dt;
    this.sinceHeartbeat += dt;
    if (this.sinceHeartbeat > HEARTBEAT_SECONDS || this.hasDateLeapt()) this.beat();
  }

  protected override onDestroy(): void {
    this.disconnect?.();
    this.serverOffsetMs = undefined;
    this.sinceTick = this.sinceHeartbeat = 0;
    this.heartbeatOn = false;
    this.setTimeScale(1);
  }

  /** 0 until the server has told its time. */
  get gameServerTime(): number {
    return this.serverOffsetMs === undefined ? 0 : (steadyTime() + this.serverOffsetMs) / 1000;
  }

  /** The server's time, or the device's while that is unknown. */
  now(): number {
    const serverTime = this.gameServerTime;
    return serverTime >= MIN_TIMESTAMP ? serverTime : Date.now() / 1000;
  }

  /** Whether the moment still lies ahead. */
  isTimestampAvailable(timestamp: number): boolean {
    return this.gameServerTime < timestamp / 1000;
  }

  setStartIntervalState(on: boolean): void {
    this.heartbeatOn = on;
  }

  /** Sends the heartbeat now, if it is switched on, and starts the wait for the next. */
  beat(): void {
    this.sinceHeartbeat = 0;
    if (this.heartbeatOn) this.reqHeartbeat();
  }

  reqHeartbeat(): void {
    NetworkMgr.SendSocketMsg(RoutoType.Heartbeat, {});
  }

  setTimeScale(scale: number): void {
    director.timeScale = this.timeScale = scale === 1 ? 1 : 2;
  }

  getTimeScale(): number {
    return this.timeScale;
  }

  getLeftTimeSecond(timestamp: number): number {
    return Math.trunc(timestamp / 1000 - this.now()) || 0;
  }

  getLeftTimeStr(timestamp: number): string {
    const left = this.getLeftTimeSecond(timestamp);
    return left < 0 ? '--:--:--' : this.getTimedurationStr(left);
  }

  getTimedurationStrByTimestamp(timestamp: number, pattern = ''): string {
    const left = this.getLeftTimeSecond(timestamp);
    return left <= 0 ? '00:00:00' : this.getTimedurationStr(left, pattern);
  }

  getTimedurationStr(seconds: number, pattern = ''): string {
    return formatDuration(
      seconds,
      pattern || caption(seconds >= DAY ? RuntimeText.DurationWithDays : RuntimeText.Duration),
    );
  }

  /** How long ago a time, given in seconds, was. */
  getPastTimesStr(time: number): string {
    const age = this.now() - time;
    const unit = AGES.find(([length]) => age >= length);
    return unit ? Math.floor(age / unit[0]) + caption(unit[1]) : caption(RuntimeText.JustNow);
  }

  getYearTimeSnapStr(timestamp: number, withTime = true): string {
    return formatDate(new Date(timestamp), withTime ? 'yyyy-MM-dd  hh:mm:ss' : 'yyyy-MM-dd');
  }

  formatYYMMDD(timestamp: number): string {
    return formatDate(new Date(timestamp), 'yyyy/MM/dd');
  }

  formatYYMMDDHHMMSS(timestamp: number): string {
    return timestamp > 0 ? formatDate(new Date(timestamp), 'yyyy/MM/dd hh:mm:ss') : '-';
  }

  private setServerTime(timestamp: unknown): void {
    this.serverOffsetMs = typeof timestamp === 'number' && timestamp > 0 ? timestamp - steadyTime() : undefined;
  }

  /** Some steady clocks stand still while the device sleeps: only the server knows how long that was. */
  private hasDateLeapt(): boolean {
    const before = this.dateOffsetMs;
    this.dateOffsetMs = Date.now() - steadyTime();
    return Math.abs(this.dateOffsetMs - before) > LEAP_MS;
  }
}

export const TimeMgr = new TimeManager();
