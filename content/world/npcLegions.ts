/*
 * Defines the computer-led forces of both camps and picks which of them stands at a given place on
 * the map. The lists run from west to east, and a force's position gives its id, so the rows and
 * the two pickers must start from the same first id.
 */
import { keyed, texts } from '@content/define';
import { references, to } from '@content/references';
import { ResTableNames } from '@/runtime/config/ResTableNames';

type Force = [codeName: string, name: string];

const NAME_TEXTS = 9811000;
const CODE_TEXTS = 9811200;
/**
 * Four human forces take 101 to 104, right up to the first insects. A fifth would need
 * `FIRST_INSECTS` to move.
 */
const FIRST_HUMANS = 101;
const FIRST_INSECTS = 105;

const HUMANS: Force[] = [
  ['卫', '归航卫戍军'],
  ['巡', '联邦巡防舰队'],
  ['拓', '边疆开拓团'],
  ['征', '第三远征舰队'],
];

/** From the weakest to the strongest. */
// prettier-ignore
const INSECTS: Force[] = [
  ['掠', '掠食虫群'], ['潜', '潜地虫群'], ['蚀', '蚀铁虫群'], ['鸣', '学舌虫群'], ['沙', '赤沙虫群'],
  ['镰', '镰足虫群'], ['毒', '毒沼虫群'], ['甲', '黑甲虫群'], ['瞳', '血瞳虫群'], ['霜', '霜壳虫群'],
  ['翼', '蔽日虫群'], ['暴', '风暴虫群'], ['孢', '孢雨虫群'], ['烬', '焦壳虫群'], ['渊', '回声虫群'],
  ['噬', '噬光虫群'], ['骨', '白骨虫群'], ['禁', '王巢禁卫'], ['后', '女王亲卫'],
];

/** The `npcLegionCfg` id of the force that stands so far east, from 0 to 1. */
const along = (forces: Force[], first: number) => (share: number) => first + Math.round(share * (forces.length - 1));

/**
 * A share of 0 gives the first force and 1 the last; in between it rounds to the nearest. At 0.5
 * that is 101 + round(1.5) = 103 here and 105 + 9 = 114 for the insects.
 */
export const humansAt = along(HUMANS, FIRST_HUMANS);
export const insectsAt = along(INSECTS, FIRST_INSECTS);

const rows = (forces: Force[], first: number) =>
  forces.flatMap(([codeName, name], index) => {
    const id = first + index;
    const row = { npcLegionId: id, name: NAME_TEXTS + id, codeName: CODE_TEXTS + id };
    return [
      keyed(ResTableNames.npcLegionCfg, 'npcLegionId', [row]),
      texts({ [row.name]: name, [row.codeName]: codeName }),
    ];
  });

export default [
  ...rows(HUMANS, FIRST_HUMANS),
  ...rows(INSECTS, FIRST_INSECTS),
  references(ResTableNames.npcLegionCfg, { name: to.text, codeName: to.text }),
];
