import { element, prefab, type Label } from '@/engine';
import { LoginText } from '@/login/LoginText';
import { serverTitle } from '@/login/server/serverLooks';
import { AccountStageType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { GameMgr } from '@/runtime/start/GameMgr';
import { caption } from '@/runtime/text';
import { askToConfirm } from '@/ui/dialog/confirm';
import { Fact, grid, KeyLine, palette, SecondaryButton, Value, Well, type Key } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import { PlayerHead, type CommonHead } from '@/ui/player';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import { SettingText } from './SettingText';

export class PlayInfoPart extends Piece {
  head!: CommonHead;
  labName!: Label;
  labUid!: Label;
  labServer!: Label;
  labCertification!: Label;
  btnCertification!: Key;
  protected override readonly refreshOn = [CustomEvents.GotAccountCertification];

  protected override refresh(): void {
    const { PlayerModel, LoginModel } = ModelMgr;
    const { name, uid, headId, militaryRank } = PlayerModel.getBasicInfo();
    this.head.load({ HeadID: headId, MilitaryRankID: militaryRank });
    this.labName.text = name;
    this.labUid.text = String(uid);
    this.labServer.text = serverTitle(LoginModel.getCurServerNumAndName());

    const stage = LoginModel.getCertificationData()?.stage ?? AccountStageType.DEFAULT;
    const certified = stage !== AccountStageType.DEFAULT;
    this.labCertification.text = caption(certified ? SettingText.Certified : SettingText.NotCertified);
    this.labCertification.color = certified ? palette.good : palette.warm;
    this.btnCertification.node.active = !certified;
  }

  onclickBtnCer(): void {
    UIManager.showHoverPanel(UIPanelType.CertificationPanel);
  }

  changeActInfo(): void {
    askToConfirm({ text: SettingText.ChangeAccountQuestion, onConfirm: () => GameMgr.restartGame() });
  }
}

const WELL = { left: grid.padding, right: grid.padding, height: 88 };
const FACT = { left: grid.margin, textWidth: 100 };

export const PlayInfoView = element(
  prefab(PlayInfoPart, (part) => (
    <node fill>
      <PlayerHead ref={(head) => (part.head = head)} left={grid.padding} top={112} />
      <Value ref={(label) => (part.labName = label)} left={164} top={124} maxWidth={440} overflow="shrink" />
      <Fact text={caption(SettingText.Uid)} valueRef={(label) => (part.labUid = label)} left={164} top={180} />
      <Well {...WELL} top={256}>
        <Fact text={caption(SettingText.Server)} {...FACT} valueRef={(label) => (part.labServer = label)} />
      </Well>
      <Well {...WELL} top={352}>
        <Fact text={caption(LoginText.Certification)} {...FACT} valueRef={(label) => (part.labCertification = label)} />
        <SecondaryButton
          ref={(key) => (part.btnCertification = key)}
          text={caption(UIText.Go)}
          right={12}
          width={144}
          height={64}
          onClick={() => part.onclickBtnCer()}
        />
      </Well>
      <KeyLine>
        <SecondaryButton text={caption(LoginText.ChangeAccount)} onClick={() => part.changeActInfo()} />
      </KeyLine>
    </node>
  )),
);
