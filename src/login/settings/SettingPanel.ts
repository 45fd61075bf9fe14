import type { Node } from '@/engine';
import { SettingType } from '@/runtime/config/ClientEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { showPage } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { GemtipsPart } from './GemtipsPart';
import type { PlayInfoPart } from './PlayInfoPart';
import type { SoundPart } from './SoundPart';

/** A menu, or one of its three parts in the menu's place. */
export class SettingPanel extends UIPanelBase {
  menu!: Node;
  playInfoPart!: PlayInfoPart;
  soundPart!: SoundPart;
  gemtipsPart!: GemtipsPart;

  showPart(type: SettingType): void {
    const part = {
      [SettingType.PlayerInfo]: this.playInfoPart,
      [SettingType.SoundInfo]: this.soundPart,
      [SettingType.GemtipsInfo]: this.gemtipsPart,
    }[type];
    this.showAlone(part.node);
  }

  showMenu(): void {
    this.showAlone(this.menu);
  }

  btnGameHelp(): void {
    UIManager.showHoverPanel(UIPanelType.GameHelpPanel);
  }

  private showAlone(shown: Node): void {
    const pages = [this.menu, this.playInfoPart.node, this.soundPart.node, this.gemtipsPart.node];
    showPage(pages, pages.indexOf(shown));
  }
}
