/*
 * Runs a scene's music from one `bgmCfg` row, driven by events once `launch` has been called. The
 * tick of each second counts down the pause and the wait for the next ambient sound; the speakers'
 * end events start the pause or arm the next wait. Whether `track` is set decides which of the
 * row's lists apply. The owner has to connect `wiring`, or nothing follows the first track.
 */
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { BgmRow } from '@/runtime/config/Tables';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { parseList } from '@/runtime/rules/goods';
import { getRandomInt } from '@/runtime/rules/numbers';
import { onEvent } from '@/runtime/wiring';

interface Speakers {
  playBGMByID(id: number, force: boolean, loop: boolean): number;
  playEffectByID(id: number): number;
  stopBGM(): void;
  stopPlay(audioId: number): void;
}

/**
 * Infinity less one is still Infinity, so the countdown in `onSecond` doesn't run out.
 */
const NEVER = Infinity;

/** A scene's music: its track, a pause, the track again, with ambient sounds at random moments in between. */
export class SceneMusicCtrl {
  readonly wiring = [
    onEvent(CustomEvents.SecondOver, () => this.onSecond()),
    onEvent(CustomEvents.FinishPlayBGM, (audioId) => this.onTrackEnd(audioId)),
    onEvent(CustomEvents.FinishPlayEM, (audioId) => this.onEffectEnd(audioId)),
  ];

  private row?: Readonly<BgmRow>;
  /** The audio id of the track; none during the pause. */
  private track?: number;
  private pauseLeft = 0;
  private ambient?: number;
  private ambientLeft = NEVER;
  private ambientStep = 0;

  constructor(private readonly speakers: Speakers) {}

  launch(sceneMusicId: number): void {
    // Silence comes first, so an id without a row stops the old music too.
    this.closed();
    this.row = ResTableMgr.row(ResTableNames.bgmCfg, sceneMusicId);
    if (!this.row) return;
    // Armed before the track plays, so that the first sound comes after one of the pause's short waits.
    this.armAmbient(this.row, 0);
    this.playTrack(this.row);
  }

  closed(): void {
    this.speakers.stopBGM();
    if (this.ambient !== undefined) this.speakers.stopPlay(this.ambient);
    this.row = this.track = this.ambient = undefined;
  }

  private onSecond(): void {
    if (!this.row) return;
    if (this.track === undefined && --this.pauseLeft <= 0) this.playTrack(this.row);
    if (--this.ambientLeft <= 0) this.playAmbient(this.row);
  }

  private onTrackEnd(audioId: number): void {
    if (!this.row || audioId !== this.track) return;
    this.track = undefined;
    this.pauseLeft = this.row.stopTime;
    this.armAmbient(this.row, 0);
  }

  private onEffectEnd(audioId: number): void {
    // The ends of effects played elsewhere arrive here too and must not move the list on.
    if (this.row && audioId === this.ambient) this.armAmbient(this.row, this.ambientStep + 1);
  }

  private playTrack(row: BgmRow): void {
    // It doesn't loop, because the pause hangs on the track's end.
    this.track = this.speakers.playBGMByID(row.mainBgm, true, false);
  }

  private playAmbient(row: BgmRow): void {
    const sounds = this.track === undefined ? row.stopSound : row.midSound;
    this.ambientLeft = NEVER;
    this.ambient = this.speakers.playEffectByID(Number(sounds[getRandomInt(0, sounds.length - 1)]));
  }

  /**
   * With the waits `[[9,9],[4,4]]`, step 1 gives 4 seconds. Step 2 finds no entry, so no sound is
   * due until the track ends or `launch` runs.
   */
  private armAmbient(row: BgmRow, step: number): void {
    const wait = parseList(this.track === undefined ? row.stopSoundTime : row.midSoundTime)[step];
    this.ambientStep = step;
    this.ambientLeft = Array.isArray(wait) ? getRandomInt(wait[0], wait[1]) : NEVER;
  }
}
