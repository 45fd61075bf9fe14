import { prefab } from '@/engine';
import { SetNamePanel } from '@/login/actor/SetNamePanel';
import { LoginText } from '@/login/LoginText';
import { MAX_ACTOR_NAME_LENGTH } from '@/login/rules/limits';
import { caption } from '@/runtime/text';
import { Body, grid, HoverFrame, Input, PrimaryButton, SecondaryButton } from '@/ui/kit';

export default prefab(SetNamePanel, (panel) => (
  <HoverFrame picture="Places/room-bridge" width={640} height={352} title={caption(LoginText.Naming)}>
    <Body text={caption(LoginText.PutName)} left={grid.padding} top={100} tone="soft" />
    <Input
      ref={(box) => (panel.playerName = box)}
      name="PlayerName"
      left={grid.padding}
      right={128}
      top={148}
      height={64}
      size={26}
      maxLength={MAX_ACTOR_NAME_LENGTH}
      placeholder={caption(LoginText.TypeName)}
      onChange={() => panel.onNameTyped()}
    />
    <SecondaryButton
      name="BtnRandomName"
      sign="refresh"
      width={80}
      height={64}
      right={grid.padding}
      top={148}
      onClick={() => panel.onclickBtnRandomName()}
    />
    <PrimaryButton
      text={caption(LoginText.Confirm)}
      width={280}
      right={grid.padding}
      bottom={24}
      onClick={() => panel.onclickBtnEnsure()}
    />
  </HoverFrame>
));
