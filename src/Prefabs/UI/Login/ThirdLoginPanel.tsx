import { prefab } from '@/engine';
import { loginAccountItem } from '@/login/account/LoginAccountItem';
import { ThirdLoginPanel } from '@/login/account/ThirdLoginPanel';
import { LoginText } from '@/login/LoginText';
import { caption } from '@/runtime/text';
import {
  Caption,
  Divider,
  grid,
  HoverFrame,
  Lead,
  Name,
  Popup,
  Pressable,
  PrimaryButton,
  QuietButton,
  Row,
  ScrollArea,
  SecondaryButton,
  Sign,
  Well,
} from '@/ui/kit';
import { UIText } from '@/ui/UIText';
import { PlainList } from '@/ui/list';

const BEYOND_THE_SCREEN = { width: 4000, height: 4000 };
const SIDES = { left: grid.padding, right: grid.padding };

export default prefab(ThirdLoginPanel, (panel) => (
  <HoverFrame width={640} height={424} title={caption(UIText.DialogTitle)} onClose={() => panel.onclickBtnClose()}>
    <node ref={(node) => (panel.NoAccountRecord = node)} {...SIDES} top={96} height={176}>
      <Lead text={caption(LoginText.Welcome)} top={16} />
      <PrimaryButton
        name="MobileLogin"
        text={caption(LoginText.PhoneLogin)}
        left={0}
        right={0}
        bottom={0}
        onClick={() => panel.onclickBtnMobileLogin()}
      />
    </node>

    <node ref={(node) => (panel.AccountRecord = node)} {...SIDES} top={96} height={176}>
      <Pressable
        name="BtnDownlist"
        left={0}
        right={0}
        top={0}
        height={grid.rowHeight}
        onClick={() => panel.onclickBtnShowAccount()}
      >
        <Well fill />
        <Row left={20} gap={grid.gap}>
          <Name ref={(label) => (panel.accountLabel = label)} maxWidth={320} overflow="ellipsis" />
          <Caption ref={(label) => (panel.serverLabel = label)} />
        </Row>
        <Sign sign="down" size={40} right={16} tone="soft" />
      </Pressable>
      <SecondaryButton
        name="MobileLogin"
        text={caption(LoginText.PhoneLogin)}
        width={232}
        left={0}
        bottom={0}
        onClick={() => panel.onclickBtnMobileLogin()}
      />
      <PrimaryButton
        name="QuickLogin"
        text={caption(LoginText.QuickLogin)}
        width={328}
        right={0}
        bottom={0}
        onClick={() => void panel.onclickBtnQuickLogin()}
      />
    </node>

    <Divider {...SIDES} bottom={116} />
    <Row left={grid.padding} bottom={24} gap={grid.gap}>
      <Caption text={caption(LoginText.OtherLogins)} />
      <QuietButton
        ref={({ node }) => (panel.btnWxLogin = node)}
        sign="chat"
        text={caption(LoginText.WechatLogin)}
        onClick={() => panel.onclickBtnWechatLogin()}
      />
    </Row>

    <node ref={(node) => (panel.allAccountPart = node)} name="AllAccounts" fill active={false}>
      <Pressable {...BEYOND_THE_SCREEN} onClick={() => panel.onclickBtnHideAccount()} />
      <Popup {...SIDES} top={172} height={3 * grid.rowStep + 8}>
        <ScrollArea fill top={4} bottom={4}>
          <PlainList ref={(rows) => (panel.accountRows = rows)} row={loginAccountItem(panel)} gap={2} />
        </ScrollArea>
      </Popup>
    </node>
  </HoverFrame>
));
