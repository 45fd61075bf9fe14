/*
 * Plays effects and background music by their ids in `soundCfg`, and holds the volumes and
 * switches of the running game. `onInit` reads the stored settings, connects a `SceneMusicCtrl`
 * and loads the effects; the manager reports ready once the urgent ones are answered. Effects play
 * from the loaded sounds, music by its path. Ends are announced as events, from which
 * `SceneMusicCtrl` learns when to go on, and it calls back into this class to play and stop.
 */
import { assets, audio, type Sound } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { BGMType, SoundKind } from '@/runtime/config/SoundEnum';
import type { SoundRow } from '@/runtime/config/Tables';
import { EventMgr } from '@/runtime/EventMgr';
import { log } from '@/runtime/log';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { SingletonBase } from '@/runtime/SingletonBase';
import { connect } from '@/runtime/wiring';
import { SceneMusicCtrl } from './SceneMusicCtrl';
import { readSoundSetting } from './soundSettings';

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    /** The audio id of the play that has ended. */
    FinishPlayBGM: number;
    FinishPlayEM: number;
  }
}

const NOT_PLAYED = -1;

/**
 * Rounds up to a tenth: 0.35 gives 3.5, then 4, then 0.4, while 0 stays 0.
 */
const upToTenth = (volume: number) => Math.ceil(volume * 10) / 10;

/** Plays the effects and the music of `soundCfg`. Each play answers with its audio id, or -1 when nothing plays. */
class SoundMgr extends SingletonBase {
  private readonly effects = new Map<number, Sound>();
  /** Audio id → sound id, of the effects that are playing. */
  private readonly playing = new Map<number, number>();
  private musicOn = true;
  private musicVolume = 1;
  private effectsOn = true;
  private effectVolume = 1;
  /**
   * The track last asked for, even if music was off at the time.
   */
  private musicId: number = BGMType.None;
  private sceneMusic?: SceneMusicCtrl;
  private disconnect?: () => void;

  protected override onInit(): void {
    this.musicOn = readSoundSetting('musicOffOrOn');
    this.musicVolume = readSoundSetting('musicVolume');
    this.effectsOn = readSoundSetting('mEffOffOrOn');
    this.effectVolume = readSoundSetting('mEffVolume');
    audio.setVolume('music', this.musicVolume);
    this.sceneMusic = new SceneMusicCtrl(this);
    this.disconnect = connect(this.sceneMusic.wiring);

    // A track is fetched when it is played, so only effects are loaded.
    const rows = ResTableMgr.rows(ResTableNames.soundCfg).filter((row) => row.type === SoundKind.Effect);
    const isUrgent = (row: SoundRow) => row.priorityLoading === 1;
    // Only the urgent effects hold back the start; until another one is loaded, playing it answers
    // -1.
    this.loadEffects(rows.filter(isUrgent), () => {
      this.reportReady();
      this.loadEffects(rows.filter((row) => !isUrgent(row)));
    });
  }

  protected override onDestroy(): void {
    this.stopSceneMusic();
    this.stopAllEffects();
    this.disconnect?.();
    this.effects.clear();
    // If it were kept, an unforced call for the same track after a restart would answer -1.
    this.musicId = BGMType.None;
    this.sceneMusic = undefined;
  }

  get AllowPlayBGM(): boolean {
    return this.musicOn;
  }

  set AllowPlayBGM(on: boolean) {
    this.musicOn = on;
    // It loops, since `SceneMusicCtrl` doesn't learn this audio id and couldn't follow its end
    // with a pause.
    if (on) this.playBGMByID(this.musicId, true);
    else this.stopBGM();
  }

  get PlayBGMValue(): number {
    return this.musicVolume;
  }

  set PlayBGMValue(volume: number) {
    if (volume === this.musicVolume) return;
    this.musicVolume = upToTenth(volume);
    audio.setVolume('music', this.musicVolume);
  }

  get AllowPlayEffect(): boolean {
    return this.effectsOn;
  }

  set AllowPlayEffect(on: boolean) {
    this.effectsOn = on;
    if (!on) this.stopAllEffects();
  }

  get PlayEffectValue(): number {
    return this.effectVolume;
  }

  set PlayEffectValue(volume: number) {
    // Heard from the next effect on, as `playEffectByID` sets the volume before it plays.
    this.effectVolume = upToTenth(volume);
  }

  playEffectByID(id: number, skipIfPlaying = false, loop = false): number {
    const sound = this.effects.get(id);
    if (!this.effectsOn || !sound || (skipIfPlaying && this.playsOf(id).length > 0)) return NOT_PLAYED;
    audio.setVolume('effects', this.effectVolume);
    const audioId = audio.playEffect(sound, loop, (ended) => {
      // Removed before the event, so that a listener can play the same effect again with
      // `skipIfPlaying`.
      this.playing.delete(ended);
      EventMgr.emit(CustomEvents.FinishPlayEM, ended);
    });
    this.playing.set(audioId, id);
    return audioId;
  }

  stopPlay(audioId: number): void {
    audio.stop(audioId);
    // Dropped here too, so that a stopped play at once ceases to count for `skipIfPlaying`.
    this.playing.delete(audioId);
  }

  stopEffect(id: number): void {
    for (const audioId of this.playsOf(id)) this.stopPlay(audioId);
  }

  /**
   * Paused plays stay in `playing`, so `skipIfPlaying` still refuses a new one.
   */
  pauseEffect(id: number): void {
    for (const audioId of this.playsOf(id)) audio.setEffectPaused(audioId, true);
  }

  resumeEffect(id: number): void {
    for (const audioId of this.playsOf(id)) audio.setEffectPaused(audioId, false);
  }

  stopAllEffects(): void {
    audio.stopEffects();
    this.playing.clear();
  }

  /** Unless forced, the track that is current goes on undisturbed. */
  playBGMByID(id: number, force = false, loop = true): number {
    if (!force && id === this.musicId) return NOT_PLAYED;
    // Set even when nothing can play, so that switching music on later starts this track.
    this.musicId = id;
    const row = ResTableMgr.row(ResTableNames.soundCfg, id);
    if (!this.musicOn || row?.type !== SoundKind.Music) return NOT_PLAYED;
    return audio.playMusic(`Sounds/BGM/${row.sound}`, loop, (ended) =>
      EventMgr.emit(CustomEvents.FinishPlayBGM, ended),
    );
  }

  stopBGM(): void {
    audio.stopMusic();
  }

  pauseBGM(): void {
    audio.pauseMusic();
  }

  resumeBGM(): void {
    audio.resumeMusic();
  }

  playSceneMusicByID(sceneMusicId: number): void {
    this.sceneMusic?.launch(sceneMusicId);
  }

  stopSceneMusic(): void {
    this.sceneMusic?.closed();
  }

  /**
   * One sound can play several times at once. The answer is a copy, so `stopEffect` can delete
   * from `playing` as it goes.
   */
  private playsOf(id: number): number[] {
    return [...this.playing.keys()].filter((audioId) => this.playing.get(audioId) === id);
  }

  private loadEffects(rows: readonly SoundRow[], onAnswered?: () => void): void {
    let unanswered = rows.length;
    // Without rows no load would call back, and the manager would never report.
    if (unanswered === 0) onAnswered?.();
    for (const row of rows) {
      assets.sound.load(`Sounds/effect/${row.sound}`, (error, sound) => {
        if (sound) this.effects.set(row.id, sound);
        else log.warn(error);
        // A failed file counts as answered too, so it can't block the start.
        if (--unanswered === 0) onAnswered?.();
      });
    }
  }
}

export const SoundManager = new SoundMgr();
