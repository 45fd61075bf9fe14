import { pictures } from '@content/define';

const SCENES = [
  ...['departure', 'crew', 'fortress'], // the first three weeks' plans
  ...['expedition', 'shipyard'], // growth funds: dungeons, starship
  ...['target', 'launch', 'forge', 'mine'], // plans of some days
  ...['alloy', 'energy', 'research', 'construction', 'training'], // daily buffs
  ...['tournament', 'relic', 'supply', 'words', 'harvest'],
];

/** The activities' scenes, each as wide and high as its page; the subject stands in the upper right, the rest is calm. */
export default [
  pictures(Object.fromEntries(SCENES.map((scene, index) => [17001 + index, `Places/activity-${scene}`]))),
];
