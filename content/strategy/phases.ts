import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed, pictures, texts } from '@content/define';
import { references, to } from '@content/references';

const PHASES: [name: string, preEvent: number][] = [
  ['立足', 0],
  ['盟约', 10401],
  ['长夜将至', 20401],
  ['守夜', 30601],
];
const [NAME_TEXTS, PICTURES] = [9870100, 9870100];

export default [
  keyed(
    ResTableNames.strategyPhaseCfg,
    'phaseId',
    PHASES.map(([, preEvent], index) => ({
      phaseId: index + 1,
      phaseName: NAME_TEXTS + index + 1,
      bg: PICTURES + index + 1,
      preEvent,
    })),
  ),
  texts(Object.fromEntries(PHASES.map(([name], index) => [NAME_TEXTS + index + 1, name]))),
  pictures(Object.fromEntries(PHASES.map((_, index) => [PICTURES + index + 1, `Strategy_bg_phase0${index + 1}`]))),
  references(ResTableNames.strategyPhaseCfg, {
    phaseName: to.text,
    bg: to.pictureOf(to.frame('Atlas/Strategy')),
    preEvent: to.row(ResTableNames.strategyEventCfg),
  }),
];
