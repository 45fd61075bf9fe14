/*
 * Defines the campaign's tactics and turns each into a table row, its texts and its icon. A
 * tactic's description is computed from the same parameter and rounds that go into its row, so the
 * words and the numbers move together. Text and icon ids come from the position in the list, while
 * the tactic's own id comes from the enum.
 */
import { SACRIFICE, TREATMENT } from '@/campaign/rules/field';
import type { CampaignTacticRow } from '@/campaign/tables';
import { TacticType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { describeFieldBuff, FieldBuff } from '@content/battle/fieldBuffs';
import { constants, keyed, pictures, texts } from '@content/define';
import { references, to } from '@content/references';

const TEXTS = 2911001;
const BUFF_TEXTS = 2913101;
const ICONS = 18101;

export enum Tactic {
  Aid = 1001,
  Feint = 2001,
  Barrage = 3001,
  Salvo = 4001,
  Blink = 5001,
  Wall = 6001,
  LastCharge = 7001,
}

interface Spec {
  id: Tactic;
  name: string;
  icon: number;
  type: TacticType;
  parameter?: number;
  rounds?: number;
  /**
   * Receives the parameter first and the rounds second. Tactics that lack one of them are called
   * with 0 in its place.
   */
  says(parameter: number, rounds: number): string;
}

// prettier-ignore
export const TACTICS: readonly Spec[] = [
  { id: Tactic.Aid, name: '战地抢修', icon: 5, type: TacticType.TREAT,
    says: () => `立即恢复 ${TREATMENT}% 的兵力。` },
  { id: Tactic.Feint, name: '疑兵之旗', icon: 2, type: TacticType.LOWER_REQUIRE, parameter: 5,
    says: (more) => `行动上限增加 ${more} 次，场上所有倒计时推迟 ${more} 回合。` },
  { id: Tactic.Barrage, name: '炮火引导', icon: 1, type: TacticType.DAMAGE_HEIGHTEN, parameter: FieldBuff.Barrage, rounds: 3,
    says: (buff, rounds) => `接下来 ${rounds} 次进攻，全军${describeFieldBuff(buff)}。` },
  { id: Tactic.Salvo, name: '倾舱齐射', icon: 4, type: TacticType.DAMAGE_HEIGHTEN, parameter: FieldBuff.Salvo, rounds: 1,
    says: (buff) => `下一次进攻，全军${describeFieldBuff(buff)}。` },
  { id: Tactic.Blink, name: '短距跃迁', icon: 7, type: TacticType.FREE_ACTION, rounds: 1,
    says: () => '下一次进攻不消耗行动，虫群的回合也不推进。' },
  { id: Tactic.Wall, name: '天枢壁垒', icon: 3, type: TacticType.IMMUNE, parameter: 3, rounds: 3,
    says: (rounds) => `接下来 ${rounds} 次进攻期间，兵力不会因任何原因减少。` },
  { id: Tactic.LastCharge, name: '决死突击', icon: 6, type: TacticType.SUICIDE, rounds: 1,
    says: () => `下一次进攻牺牲 ${SACRIFICE}% 的兵力，不经战斗直接摧毁目标，令其无法复活。` },
];

/**
 * Tactics that last for some rounds, in list order; they alone get a buff text. Aid and Feint drop
 * out, so Barrage is number 0 here and LastCharge number 4, which gives them buff texts 2913101
 * and 2913105.
 */
const lasting = TACTICS.filter(({ rounds }) => rounds);

export default [
  ...TACTICS.flatMap((spec, index) => {
    // The position numbers the texts and icons, so a tactic put in the middle shifts the ids of
    // those after it. The picture goes by the tactic's own number instead: Aid has icon id 18101
    // but shows TacticIcon_05.
    const { id, name, icon, type, parameter = 0, rounds = 0 } = spec;
    const row: CampaignTacticRow = {
      id,
      tacticText: TEXTS + index,
      tacticIcon: ICONS + index,
      tacticType: type,
      tacticParameter: parameter,
      buffText: rounds ? BUFF_TEXTS + lasting.indexOf(spec) : 0,
      rounds,
    };
    const words = { title: name, text: spec.says(parameter, rounds) };
    // The buff reuses the words of the tactic. Without rounds the spread adds nothing, and the
    // row's buffText stays 0.
    return [
      keyed(ResTableNames.campaignTacticCfg, 'id', [row]),
      texts({ [row.tacticText]: words, ...(rounds > 0 && { [row.buffText]: words }) }),
      pictures({ [row.tacticIcon]: `TacticIcon_0${icon}` }),
    ];
  }),
  constants({ CampaignNuclearEffect: 'tongyong-baozha' }),
  references(ResTableNames.campaignTacticCfg, {
    tacticText: to.text,
    tacticIcon: to.pictureOf(to.frame('Atlas/Campaign')),
    buffText: to.text,
  }),
];
