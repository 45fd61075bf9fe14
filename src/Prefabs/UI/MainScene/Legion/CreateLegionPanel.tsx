/*
 * Builds the form for founding a legion. The shared settings form is extended with two fields,
 * code and name, whose inputs the panel holds directly, while the remaining settings are reached
 * through the form ref. The create key is also held, so the panel can change its state.
 */
import { prefab } from '@/engine';
import { CreateLegionPanel } from '@/legion/founding/CreateLegionPanel';
import { Field, SettingsFormView } from '@/legion/founding/SettingsForm';
import { LegionText } from '@/legion/LegionText';
import { MAX_LENGTH } from '@/legion/rules/limits';
import { caption } from '@/runtime/text';
import { Caption, HoverFrame, Input, KeyLine, PrimaryButton } from '@/ui/kit';

/**
 * The inputs take their limits from MAX_LENGTH, the shared rules, so typing cannot drift from
 * them.
 */
export default prefab(CreateLegionPanel, (panel) => (
  <HoverFrame width={960} height={608} title={caption(LegionText.Found)} onClose={() => panel.close()}>
    <SettingsFormView ref={(form) => (panel.form = form)}>
      <Field text={LegionText.Code} top={116}>
        <Input ref={(box) => (panel.codeBox = box)} name="Code" maxLength={MAX_LENGTH.code} left={0} width={160} />
        <Caption text={caption(LegionText.CodeHint)} left={0} top={62} />
      </Field>
      <Field text={LegionText.Name} top={224}>
        <Input ref={(box) => (panel.nameBox = box)} name="Name" maxLength={MAX_LENGTH.name} left={0} right={0} />
        <Caption text={caption(LegionText.NameHint)} left={0} top={62} />
      </Field>
    </SettingsFormView>
    <KeyLine>
      <PrimaryButton
        ref={(key) => (panel.createKey = key)}
        name="BtnCreate"
        text={caption(LegionText.Found)}
        onClick={() => panel.onBtnEventCreate()}
      />
    </KeyLine>
  </HoverFrame>
));
