import { prefab } from '@/engine';
import { CertificationPanel } from '@/login/account/CertificationPanel';
import { LoginText } from '@/login/LoginText';
import { ID_CARD_LENGTH } from '@/login/rules/limits';
import { caption } from '@/runtime/text';
import { Body, Column, grid, HoverFrame, Input, LinkButton, Paragraph, PrimaryButton, Row } from '@/ui/kit';

const LABEL = { width: 104, align: 'left', tone: 'soft' } as const;
const FIELD = { width: 464, height: 64 };

export default prefab(CertificationPanel, (panel) => (
  <HoverFrame width={640} height={464} title={caption(LoginText.Certification)}>
    <Column top={92} gap={grid.gap}>
      <Paragraph text={caption(LoginText.WhyCertify)} width={576} />
      <Row>
        <Body text={caption(LoginText.RealName)} {...LABEL} />
        <Input
          ref={(box) => (panel.nameEditBox = box)}
          name="NameEditBox"
          {...FIELD}
          maxLength={30}
          placeholder={caption(LoginText.RealNameHint)}
        />
      </Row>
      <Row>
        <Body text={caption(LoginText.IdNumber)} {...LABEL} />
        <Input
          ref={(box) => (panel.numEditBox = box)}
          name="NumEditBox"
          {...FIELD}
          maxLength={ID_CARD_LENGTH}
          placeholder={caption(LoginText.IdNumberHint)}
        />
      </Row>
    </Column>
    <LinkButton
      text={caption(LoginText.CertifyLater)}
      underlined
      left={grid.padding}
      bottom={24}
      height={grid.keyHeight}
      onClick={() => panel.onclickBtnClose()}
    />
    <PrimaryButton
      text={caption(LoginText.Certify)}
      width={280}
      right={grid.padding}
      bottom={24}
      onClick={() => panel.onclickBtnEnter()}
    />
  </HoverFrame>
));
