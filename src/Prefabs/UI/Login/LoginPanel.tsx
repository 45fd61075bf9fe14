import { prefab, Sprite, TouchArea } from '@/engine';
import { LoginText } from '@/login/LoginText';
import { LoginPanel } from '@/login/start/LoginPanel';
import { SplashView } from '@/login/start/Splash';
import { caption, captionTitle } from '@/runtime/text';
import {
  Backdrop,
  Body,
  Caption,
  Check,
  grid,
  LinkButton,
  NamedSignButton,
  Pressable,
  PrimaryButton,
  Row,
  Shade,
  Spinner,
  Tag,
} from '@/ui/kit';

export default prefab(LoginPanel, (panel) => {
  const says =
    (id: LoginText, lookUp = caption) =>
    (label: { text: string }) =>
      panel.captions.set(label, () => lookUp(id));

  return (
    <node fill>
      <Backdrop picture="Places/login" right={-126} top={-60} bottom={-10} />
      <Shade side="right" width={694} right={0} top={0} bottom={0} />
      <Shade side="bottom" height={150} left={0} right={0} bottom={0} />
      <Sprite picture="Places/logo" width={440} height={220} right={23} y={150} />

      <node ref={(node) => (panel.controls = node)} fill active={false}>
        <Row right={20} top={12} gap={0}>
          <NamedSignButton
            name="BtnNotice"
            sign="notice"
            labelRef={says(LoginText.Notices)}
            onClick={() => panel.showNotices()}
          />
          <NamedSignButton
            name="BtnChangeAccount"
            ref={({ node }) => (panel.btnChangeAccountNode = node)}
            sign="account"
            labelRef={says(LoginText.Account)}
            onClick={() => panel.onRechooseAccount()}
          />
        </Row>

        <node width={390} height={302} right={48} bottom={0}>
          <Pressable
            name="BtnChangeServer"
            left={0}
            right={0}
            top={0}
            height={64}
            onClick={() => panel.onclickBtnChange()}
          >
            <Tag fill />
            <Sprite ref={(icon) => (panel.status = icon)} left={14} width={28} height={28} />
            <Body
              ref={(label) => says(LoginText.NoServerYet)((panel.serverName = label))}
              left={48}
              maxWidth={260}
              overflow="ellipsis"
            />
            <Body ref={says(LoginText.ChangeServer)} right={20} tone="light" />
          </Pressable>
          <PrimaryButton
            name="BtnEnter"
            ref={says(LoginText.Start)}
            left={0}
            right={0}
            top={76}
            height={88}
            textSize={34}
            onClick={() => panel.onclickBtnEnter()}
          />
          <Row left={8} top={164} height={64} gap={4}>
            <Check name="AgreeToggle" ref={(toggle) => (panel.agreeToggle = toggle)}>
              <Caption ref={says(LoginText.ReadAndAccepted)} tone="soft" />
            </Check>
            <LinkButton
              labelRef={says(LoginText.Agreement, captionTitle)}
              onClick={() => panel.onclickBtnUserProto(true)}
            />
            <Caption ref={says(LoginText.And)} tone="soft" />
            <LinkButton
              labelRef={says(LoginText.Privacy, captionTitle)}
              onClick={() => panel.onclickBtnUserProto(false)}
            />
          </Row>
          <Caption ref={says(LoginText.HealthTip)} left={0} bottom={16} />
        </node>

        <Row left={grid.margin} bottom={16} gap={32}>
          <Caption ref={(label) => (panel.curVersion = label)} />
          <Caption ref={says(LoginText.Rights)} />
        </Row>
      </node>

      <TouchArea ref={({ node }) => (panel.clickMask = node)} fill active={false} />
      <node ref={(node) => (panel.waitSign = node)} fill active={false}>
        <Spinner right={211} bottom={318} />
      </node>
      <SplashView ref={(splash) => (panel.splashPart = splash)} />
    </node>
  );
});
