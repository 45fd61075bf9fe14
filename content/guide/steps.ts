import {
  ApertureType,
  ClickIncidentType,
  DialoguePositionType,
  DialogueType,
  GuideExpressionType,
  PanelTriggerState,
  SpecialStepType,
} from '@/login/guide/rules/guideEnums';
import { GuideText } from '@/login/guide/GuideText';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed, texts, type Rows } from '@content/define';
import { references, to } from '@content/references';
import { ABOARD } from './aboard';
import { ARRIVAL } from './arrival';
import { LATER } from './later';
import type { Script, Step } from './script';
import { SOON } from './soon';

const SCRIPTS: Script[] = [ARRIVAL, ABOARD, SOON, LATER];

const FIRST_LINE = 2340001;
const BRIDGE = 11001;
/** The group that goes on through several hundreds. */
const LONGEST = { group: 11, last: 16 };

const groupOf = (hundred: number) => (hundred >= LONGEST.group && hundred <= LONGEST.last ? LONGEST.group : hundred);

function guidePanelRows(
  id: number,
  { line, target = '', dragTo = '', frame, touch, dialogue, edge = '-668', height = '-164' }: Step,
  text: number,
): Rows[] {
  const aperture = keyed(ResTableNames.guideApertureCfg, 'id', [
    {
      id,
      guideBgId: dialogue ? BRIDGE : 0,
      guideDialogueId: dialogue ?? (line ? id : 0),
      apertureType: frame ?? ApertureType.None,
      target,
      dragTo,
      aperture: ['0', '0'],
      apertureSize: ['0', '0'],
      reversal: 0,
      clickDirection: 0,
      clickLocation: ['0', '-14'],
      clickIncident: touch ?? ClickIncidentType.GotoNextStep,
    },
  ]);
  if (!line) return [aperture];
  const spoken = keyed(ResTableNames.guideDialogue, 'guideDialogueId', [
    {
      guideDialogueId: id,
      type: DialogueType.Head,
      name: GuideText.ShipVoice,
      draw: 0,
      positionType: DialoguePositionType.Right,
      position: [edge, height],
      content: text,
      subtitleSpeed: ['0.01', '1.1'],
    },
  ]);
  return [aperture, spoken, texts({ [text]: line })];
}

function stepRows(id: number, step: Step, text: number): Rows[] {
  const { trigger = '', parameter = '', triggerTime = PanelTriggerState.None, delayTime = 0, prologue } = step;
  const row = {
    guideId: id,
    guideGroupId: groupOf(Math.floor(id / 100)),
    trigger,
    parameter,
    triggerTime,
    condition: SpecialStepType.None,
    conditionParameter: '',
    expressionType: prologue ? GuideExpressionType.Prologue : GuideExpressionType.Guide,
    expressionId: prologue ?? id,
    delayTime,
    time: 0,
  };
  return [keyed(ResTableNames.guideContentCfg, 'guideId', [row]), ...(prologue ? [] : guidePanelRows(id, step, text))];
}

const steps = SCRIPTS.flatMap((script) => Object.entries(script)).flatMap(([hundred, steps]) =>
  steps.map((step, index) => ({ id: Number(hundred) * 100 + index + 1, step })),
);

const spoken = steps.filter(({ step }) => step.line);

export default [
  ...steps.flatMap((entry) => stepRows(entry.id, entry.step, FIRST_LINE + spoken.indexOf(entry))),
  references(ResTableNames.guideApertureCfg, {
    guideBgId: to.picture,
    guideDialogueId: to.row(ResTableNames.guideDialogue),
  }),
];
