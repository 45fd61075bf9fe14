import { NineSlice, prefab, type Props } from '@/engine';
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

interface MenuKeyProps extends Props<Pressable> {
  sign: SignName;
  title: SettingText;
  hint: SettingText;
}

const MenuKey = ({ sign, title, hint, ...props }: MenuKeyProps) => (
  <Pressable width={576} height={104} {...props}>
    <NineSlice frame="Kit/key-quiet" fill />
    <Sign sign={sign} size={44} left={28} />
    <Lead text={caption(title)} left={96} y={16} />
    <Caption text={caption(hint)} left={96} y={-18} />
    <Sign sign="next" tone="soft" right={24} />
  </Pressable>
);

export default prefab(SettingPanel, (panel) => {
  const headOf = (title: SettingText) => [
    <SignButton name="BtnBack" sign="back" left={12} top={13} onClick={() => panel.showMenu()} />,
    <DialogTitle text={caption(title)} left={80} top={24} />,
  ];
  return (
    <HoverFrame width={640} height={568} onClose={() => panel.close()}>
      <node ref={(menu) => (panel.menu = menu)} fill>
        <DialogTitle text={caption(SettingText.Title)} left={grid.padding} top={24} />
        <Column top={96}>
          <MenuKey
            sign="account"
            title={SettingText.Player}
            hint={SettingText.PlayerHint}
            onClick={() => panel.showPart(SettingType.PlayerInfo)}
          />
          <MenuKey
            sign="sound"
            title={SettingText.Sound}
            hint={SettingText.SoundHint}
            onClick={() => panel.showPart(SettingType.SoundInfo)}
          />
          <MenuKey
            sign="store"
            title={SettingText.GemTips}
            hint={SettingText.GemTipsHint}
            onClick={() => panel.showPart(SettingType.GemtipsInfo)}
          />
          <MenuKey
            sign="help"
            title={SettingText.Help}
            hint={SettingText.HelpHint}
            onClick={() => panel.btnGameHelp()}
          />
        </Column>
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
