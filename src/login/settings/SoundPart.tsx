import { element, prefab } from '@/engine';
import { MusicType } from '@/runtime/config/ClientEnum';
import { EffectType } from '@/runtime/config/SoundEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { grid } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import { SettingText } from './SettingText';
import { VolumeView, type VolumeControl } from './VolumeControl';

/** Every change is heard and stored at once. */
export class SoundPart extends Piece {
  music!: VolumeControl;
  effects!: VolumeControl;

  protected override refresh(): void {
    const { isMusic, musicValue, ismEff, mEffValue } = ModelMgr.SettingModel.SoundDatas;
    this.music.show(isMusic, musicValue);
    this.effects.show(ismEff, mEffValue);
  }

  onBtnMusic(on: boolean): void {
    ModelMgr.SettingModel.setSoundDataBuyType(MusicType.IsMusic, on);
    SoundManager.AllowPlayBGM = on;
    this.refresh();
  }

  onBtnEffMusic(on: boolean): void {
    ModelMgr.SettingModel.setSoundDataBuyType(MusicType.IsMEff, on);
    SoundManager.AllowPlayEffect = on;
    if (on) this.playClick();
    this.refresh();
  }

  onMusicValue(volume: number): void {
    ModelMgr.SettingModel.setSoundDataBuyType(MusicType.VMusic, volume);
    SoundManager.PlayBGMValue = volume;
    this.refresh();
  }

  onEffectValue(volume: number): void {
    ModelMgr.SettingModel.setSoundDataBuyType(MusicType.VMeff, volume);
    SoundManager.PlayEffectValue = volume;
    this.refresh();
  }

  playClick(): void {
    SoundManager.playEffectByID(EffectType.click);
  }
}

export const SoundView = element(
  prefab(SoundPart, (part) => {
    const shared = { left: grid.padding, right: grid.padding, onRelease: () => part.playClick() };
    return (
      <node fill>
        <VolumeView
          ref={(control) => (part.music = control)}
          name="Music"
          title={caption(SettingText.Music)}
          top={96}
          onSwitch={(on) => part.onBtnMusic(on)}
          onSlide={(volume) => part.onMusicValue(volume)}
          {...shared}
        />
        <VolumeView
          ref={(control) => (part.effects = control)}
          name="Effects"
          title={caption(SettingText.Effects)}
          top={324}
          onSwitch={(on) => part.onBtnEffMusic(on)}
          onSlide={(volume) => part.onEffectValue(volume)}
          {...shared}
        />
      </node>
    );
  }),
);
