/*
 * Supplies the captions of the crew list and of the crew detail screen, keyed by the ids that
 * those screens declare. Most are plain strings; the explanations of the four sciences and the
 * help carry a title as well.
 */
import { DetailText } from '@/crew/detail/DetailText';
import { RosterText } from '@/crew/roster/RosterText';
import { texts, titled } from '@content/define';

/**
 * Colours a key word inside a longer text. The closing tag is the short form and must stay paired
 * with the opening one.
 */
const term = (text: string) => `<color=#17d7f4>${text}</c>`;

/**
 * The keys are computed from two enums that share one object, so their values must not overlap:
 * the later caption would silently replace the earlier.
 */
export default [
  texts({
    [RosterText.Catalogue]: '图鉴',
    [RosterText.HeroList]: '船员列表',
    [RosterText.AlreadyTraining]: '这名船员正在训练中',
    [RosterText.Chosen]: '已选择 ',

    [DetailText.Title]: '船员详情',
    [DetailText.DetailsTab]: '详情',
    [DetailText.ProfileTab]: '档案',
    [DetailText.Owned]: '已获得',
    [DetailText.Abilities]: '能力',
    [DetailText.Skill]: '技能',
    [DetailText.TopLevel]: '已满级',
    [DetailText.SoldierLevel]: '士兵等级',
    [DetailText.ShieldLevel]: '护盾等级',
    [DetailText.Optimization]: '基因优化',
    [DetailText.Breach]: '基因突破',
    [DetailText.Training]: '训练',
    [DetailText.CannotBreach]: '不可突破',

    [DetailText.Kinetic]: '动力学',
    [DetailText.Energy]: '能量学',
    [DetailText.Psionic]: '灵能学',
    [DetailText.Command]: '指挥学',
    [DetailText.AboutKinetic]: { title: '动力学', text: `提高部队的${term('动能攻击')}和${term('动能防御')}。` },
    [DetailText.AboutEnergy]: { title: '能量学', text: `提高部队的${term('能量攻击')}和${term('能量防御')}。` },
    [DetailText.AboutPsionic]: { title: '灵能学', text: `提高部队的${term('灵能强度')}。` },
    [DetailText.AboutCommand]: {
      title: '指挥学',
      text: `决定${term('兵力上限')}，并提高部队的动能防御和能量防御。`,
    },
    [DetailText.Help]: titled(
      '船员详情',
      `${term('等级')}：斜线后是当前的等级上限，基因突破可以提高它。`,
      `${term('学科')}：四门学科随等级成长，括号里是基因加成。`,
      `${term('技能')}：蓄能满后，在战斗中自动施放。`,
      `${term('兵种')}：每名船员固定率领一种部队，兵种之间互有克制。`,
    ),
  }),
];
