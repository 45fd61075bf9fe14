import { component, prefab, ScrollView } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { caption } from '@/runtime/text';
import { CommonDialogBox } from '@/ui/dialog/CommonDialogBox';
import { CommonSkillActiveTipsView } from '@/ui/dialog/CommonSkillActiveTips';
import { CommonTipsView } from '@/ui/dialog/CommonTips';
import { DIALOG_WIDTH, DialogBody } from '@/ui/dialog/DialogBody';
import { CloseButton, Column, HoverFrame, KeyLine, PrimaryButton, QuietButton, ScrollThumb } from '@/ui/kit';
import { UIText } from '@/ui/UIText';

export default prefab(CommonDialogBox, (box) => {
  const text = (
    <Column name="ContentBox">
      <CommonTipsView ref={(tips) => (box.tips = tips)} />
      <CommonSkillActiveTipsView ref={(tips) => (box.skillTips = tips)} />
    </Column>
  );
  return (
    <HoverFrame width={DIALOG_WIDTH} titleRef={(label) => (box.LabelTitle = label)}>
      <ScrollView with={[component(ScrollThumb), component(DialogBody, { text, ref: (body) => (box.body = body) })]}>
        <node>{text}</node>
      </ScrollView>
      <KeyLine>
        <QuietButton
          ref={(key) => (box.BtnExitGame = key)}
          name="BtnExitGame"
          text={caption(UIText.ExitGame)}
          onClick={() => box.onClickBtnExitGame()}
        />
        <QuietButton
          ref={(key) => (box.BtnCancel = key)}
          name="BtnCancel"
          sound={EffectType.None}
          onClick={() => box.onClickBtnCancelEvent()}
        />
        <PrimaryButton
          ref={(key) => (box.BtnConfirm = key)}
          name="BtnConfirm"
          onClick={() => box.onClickBtnConfirmEvent()}
        />
      </KeyLine>
      <CloseButton ref={(button) => (box.BtnClosed = button)} onClick={() => box.onClickBtnClosedEvent()} />
    </HoverFrame>
  );
});
