import { WidgetText } from '@/ui/WidgetText';
import { texts } from '@content/define';

const amount = (text: string) => `<color=#17d7f4>${text}</c>`;
const OWNED = `拥有 ${amount('{0}')}`;
const STORED = `${OWNED} / {1}`;

export default [
  texts({
    [WidgetText.FinishUpgrade]: { title: '立即完成', text: '花费 {0} 蓝晶，立即将“{1}”升至{2}级？' },
    [WidgetText.ClearEngineLoad]: {
      title: '冷却引擎',
      text: '连续出击会让引擎过热，满载后须等它冷却。\n花费 {0} {1}，清除全部引擎负载？',
    },
    [WidgetText.ClearLockedEngineLoad]: {
      title: '引擎过载',
      text: '引擎已过载，暂时无法出战。\n花费 {0} {1}，立即冷却？',
    },
    [WidgetText.AboutRedGems]: { title: '红晶', text: `${OWNED}\n从地球带出来的晶石，可兑换蓝晶。` },
    [WidgetText.AboutBlueGems]: { title: '蓝晶', text: `${OWNED}\n用于加速、招募和购买补给。` },
    [WidgetText.AboutTroops]: { title: '预备队', text: `${STORED}\n在军营待命，战后补上部队的阵亡。` },
    [WidgetText.AboutMilitaryOrders]: {
      title: '军令',
      text: `${STORED}\n每日最多恢复 ${amount('{2}')}\n在要塞采集和狩猎时消耗。`,
    },
    [WidgetText.AboutEnergy]: {
      title: '能源',
      text: `${STORED}\n每小时产出 ${amount('{2}')}{3}\n建造和研究都要用，也用来鉴定装备。`,
    },
    [WidgetText.AboutAlloy]: {
      title: '合金',
      text: `${STORED}\n每小时产出 ${amount('{2}')}{3}\n建造和研究都要用，也用来强化装备。`,
    },
    [WidgetText.AboutPhysical]: {
      title: '体力',
      text: `${STORED}\n每日最多恢复 ${amount('{2}')}\n在作战室出击、发起战役时消耗。`,
    },
    [WidgetText.TooFewGems]: '蓝晶不足',
    [WidgetText.HeroConverted]: '已转化',
    [WidgetText.Filter]: '筛选',
    [WidgetText.Quality]: '品质',
    [WidgetText.FilterConfirm]: '确定',
    [WidgetText.FilterCancel]: '取消',
    [WidgetText.All]: '最大',
    [WidgetText.FirstKill]: '首通',
    [WidgetText.RewardPreview]: '奖励预览',
    [WidgetText.StoreFull]: '，仓库已满，暂时停产',
    [WidgetText.NoRedGemsForSale]: '{0}购买：红晶来自地球，只能从奖励中得到',
  }),
];
