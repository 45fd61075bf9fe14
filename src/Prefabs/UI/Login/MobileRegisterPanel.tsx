import { prefab } from '@/engine';
import { MobileRegisterPanel } from '@/login/account/MobileRegisterPanel';
import { LoginText } from '@/login/LoginText';
import { MAX_ACCOUNT_NAME_LENGTH, PHONE_CODE_LENGTH } from '@/login/rules/limits';
import { caption } from '@/runtime/text';
import {
  Caption,
  Check,
  grid,
  Heading,
  HoverFrame,
  Input,
  LinkButton,
  PrimaryButton,
  Row,
  SecondaryButton,
} from '@/ui/kit';
import { UIText } from '@/ui/UIText';

const STEP = { left: grid.padding, right: grid.padding, top: 96, bottom: 24 };
const FIELD = { left: 0, top: 52, height: 64, size: 24 };
const HINT = { left: 0, top: 132, tone: 'soft' } as const;
const MAIN_KEY = { width: 280, right: 0, bottom: 0 };

export default prefab(MobileRegisterPanel, (panel) => (
  <HoverFrame width={640} height={400} title={caption(UIText.DialogTitle)} onClose={() => panel.close()}>
    <Heading text={caption(LoginText.Phone)} left={grid.padding} top={STEP.top} />

    <node ref={(node) => (panel.phoneNumPart = node)} {...STEP}>
      <Input
        ref={(box) => (panel.phoneNumEdit = box)}
        name="PhoneNumEdit"
        {...FIELD}
        right={0}
        kind="tel"
        maxLength={MAX_ACCOUNT_NAME_LENGTH}
        placeholder={caption(LoginText.TypePhoneNumber)}
        onSubmit={() => panel.onclickBtnEnsurePhoneNum()}
      />
      <Caption text={caption(LoginText.PhoneNumber)} {...HINT} />
      <PrimaryButton
        name="BtnEnsure"
        text={caption(UIText.Ok)}
        {...MAIN_KEY}
        onClick={() => panel.onclickBtnEnsurePhoneNum()}
      />
    </node>

    <node ref={(node) => (panel.verificationPart = node)} {...STEP} active={false}>
      <Heading ref={(label) => (panel.phoneNumLabel = label)} left={96} top={0} tone="light" />
      <Input
        ref={(box) => (panel.verificationEdit = box)}
        name="VerificationEdit"
        {...FIELD}
        right={216}
        kind="tel"
        maxLength={PHONE_CODE_LENGTH}
        placeholder={caption(LoginText.TypeCode)}
        onSubmit={() => panel.onclickBtnRegister()}
      />
      <SecondaryButton
        ref={(key) => (panel.btnGetCode = key)}
        name="BtnGetCode"
        width={200}
        height={FIELD.height}
        right={0}
        top={FIELD.top}
        onClick={() => panel.onclickBtnGetCode()}
      />
      <Caption text={caption(LoginText.WhereTheCodeIs)} {...HINT} />
      <PrimaryButton
        ref={(key) => (panel.btnRegister = key)}
        name="BtnRegister"
        {...MAIN_KEY}
        onClick={() => panel.onclickBtnRegister()}
      />
    </node>

    <Row left={grid.padding} bottom={24} height={grid.keyHeight} gap={4}>
      <Check ref={(toggle) => (panel.agreeToggle = toggle)} name="AgreeToggle">
        <Caption text={caption(LoginText.Accept)} tone="soft" />
      </Check>
      <LinkButton text={caption(LoginText.AgreementLink)} onClick={() => panel.onclickBtnUserProto()} />
    </Row>
  </HoverFrame>
));
