/*
 * Lays out the settings popup as a menu with three part pages stacked in one frame. The menu
 * starts visible and the parts inactive; a menu key asks the panel to show a part, and the back
 * key in a part's head asks for the menu again. Help is the exception, as its key calls
 * btnGameHelp instead of opening a part here.
 */
import { NineSlice, prefab } from '@/engine';
import { GemtipsView } from '@/login/settings/GemtipsPart';
import { PlayInfoView } from '@/login/settings/PlayInfoPart';
import { SettingPanel } from '@/login/settings/SettingPanel';
import { SettingText } from '@/login/settings/SettingText';
import { SoundView } from '@/login/settings/SoundPart';
import { SettingType } from '@/runtime/config/ClientEnum';
import { caption } from '@/runtime/text';
import {
  Caption,
  Column,
  DialogTitle,
  grid,
  HoverFrame,
  Lead,
  Pressable,
  Sign,
  SignButton,
  type SignName,
} from '@/ui/kit';

/**
 * Entries are unpacked by position in menuKey, so the order matters. Title and hint share one
 * type, and the compiler would not notice if they were swapped.
 */
type MenuEntry = [sign: SignName, title: SettingText, hint: SettingText, onClick: () => void];

/**
 * Takes the whole tuple so that it can be handed directly to menu.map.
 */
const menuKey = ([sign, title, hint, onClick]: MenuEntry) => (
  <Pressable width={576} height={104} onClick={onClick}>
    <NineSlice frame="Kit/key-quiet" fill />
    <Sign sign={sign} size={44} left={28} />
    <Lead text={caption(title)} left={96} y={16} />
    <Caption text={caption(hint)} left={96} y={-18} />
    <Sign sign="next" tone="soft" right={24} />
  </Pressable>
);

export default prefab(SettingPanel, (panel) => {
  // The handlers are arrow functions, so the panel's methods run at the press and keep their panel
  // as this.
  const menu: MenuEntry[] = [
    ['account', SettingText.Player, SettingText.PlayerHint, () => panel.showPart(SettingType.PlayerInfo)],
    ['sound', SettingText.Sound, SettingText.SoundHint, () => panel.showPart(SettingType.SoundInfo)],
    ['store', SettingText.GemTips, SettingText.GemTipsHint, () => panel.showPart(SettingType.GemtipsInfo)],
    ['help', SettingText.Help, SettingText.HelpHint, () => panel.btnGameHelp()],
  ];
  // Builds a new back key and title on each call, because each part needs its own pair; one shared
  // pair could not stand in three parts at once.
  const headOf = (title: SettingText) => [
    <SignButton name="BtnBack" sign="back" left={12} top={13} onClick={() => panel.showMenu()} />,
    <DialogTitle text={caption(title)} left={80} top={24} />,
  ];
  // The frame gets no title of its own, since the menu and each part bring their heading along.
  return (
    <HoverFrame width={640} height={568} onClose={() => panel.close()}>
      <node ref={(node) => (panel.menu = node)} fill>
        <DialogTitle text={caption(SettingText.Title)} left={grid.padding} top={24} />
        <Column top={96}>{menu.map(menuKey)}</Column>
      </node>
      <PlayInfoView ref={(part) => (panel.playInfoPart = part)} active={false}>
        {headOf(SettingText.Player)}
      </PlayInfoView>
      <SoundView ref={(part) => (panel.soundPart = part)} active={false}>
        {headOf(SettingText.Sound)}
      </SoundView>
      <GemtipsView ref={(part) => (panel.gemtipsPart = part)} active={false}>
        {headOf(SettingText.GemTips)}
      </GemtipsView>
    </HoverFrame>
  );
});
