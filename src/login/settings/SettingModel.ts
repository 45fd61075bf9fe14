import type { GemCostTips } from '@/player/messages';
import { MusicType } from '@/runtime/config/ClientEnum';
import type { GemCostTipType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import type { IModel } from '@/runtime/Models';
import { ask } from '@/runtime/net/askOnce';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { readSoundSetting, writeSoundSetting, type SoundSettings } from '@/runtime/sound/soundSettings';
import { onEvent, onRoute } from '@/runtime/wiring';
import { UIManager } from '@/ui/UIManager';
import { buildHelpInfos, placesOf, type HelpInfos } from './help/helpTree';

declare module '@/runtime/Models' {
  interface Models {
    SettingModel: SettingModel;
  }
}

const SOUND_KEYS = {
  [MusicType.IsMusic]: 'musicOffOrOn',
  [MusicType.VMusic]: 'musicVolume',
  [MusicType.IsMEff]: 'mEffOffOrOn',
  [MusicType.VMeff]: 'mEffVolume',
} as const;

/** Volumes run from 0 to 1. */
interface SoundDatas {
  isMusic: boolean;
  musicValue: number;
  ismEff: boolean;
  mEffValue: number;
}

/** The questions before gems are spent, which the server stores, the device's sound settings, and the help's index. */
export class SettingModel implements IModel {
  readonly wiring = [
    onEvent(CustomEvents.GetRoleData, ({ gemCostTips }) => void (this.tips = gemCostTips ?? this.tips)),
    onRoute(RoutoType.SetGemCostTips, (tips) => void (this.tips = tips)),
  ];

  private tips: GemCostTips = {};
  private help: HelpInfos = new Map();

  onInit(): void {
    this.help = buildHelpInfos(ResTableMgr.tables);
  }

  get HelpInfos(): HelpInfos {
    return this.help;
  }

  get TipDatas(): Readonly<GemCostTips> {
    return this.tips;
  }

  /** Read from the device each time, so that there is no copy to go stale. */
  get SoundDatas(): SoundDatas {
    return {
      isMusic: readSoundSetting('musicOffOrOn'),
      musicValue: readSoundSetting('musicVolume'),
      ismEff: readSoundSetting('mEffOffOrOn'),
      mEffValue: readSoundSetting('mEffVolume'),
    };
  }

  getTipsIsOpenById(type: GemCostTipType): boolean {
    return this.tips[type] === true;
  }

  onReqSetGemCostTips(changes: GemCostTips): void {
    ask(RoutoType.SetGemCostTips, changes);
  }

  setSoundDataBuyType<T extends MusicType>(type: T, value: SoundSettings[(typeof SOUND_KEYS)[T]]): void {
    writeSoundSetting(SOUND_KEYS[type], value);
  }

  openGameHelpPanel(jumpId: number): void {
    const entry = ResTableMgr.row(ResTableNames.helpJumpCfg, jumpId)?.entry;
    const place = placesOf(this.help).find(({ thrIndex }) => thrIndex === entry);
    if (place) UIManager.showHoverPanel(UIPanelType.GameHelpPanel, place);
  }
}
