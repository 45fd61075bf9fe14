import { low, lowOffCorner, onShow, press, tell, type Script } from './script';
import { STORY } from './story';

const SCAN_SECONDS = 7;

/** From the first login to the first officer. */
export const ARRIVAL: Script = {
  1: STORY,
  2: [
    {
      ...onShow('BindPanelPanel', low(tell('核验通过。|我是诺拉-Ⅳ，长夜号的中枢。|\n往后由我给你报数。'))),
      delayTime: SCAN_SECONDS,
    },
    low(press('BindPanelPanel/BtnBoard', '门开了，请进。')),
  ],
  3: [
    onShow(
      'ChoosePlayerPanel',
      lowOffCorner(
        tell('先带一个人上岸。|三个人打法不同，没有选错这回事；其余的，往后都能招到。', 'ChoosePlayerPanel/Entries/*'),
      ),
    ),
  ],
};
