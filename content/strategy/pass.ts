import { PassCheckLevel } from '@/runtime/config/ClientEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { PassText } from '@/strategy/pass/PassText';
import { keyed, pictures, texts } from '@content/define';
import { references, to } from '@content/references';
import { Property } from '@content/player/properties';

const level = (id: PassCheckLevel, passExp: number, cost: string, property: Property[]) => ({
  id,
  name: 2200000 + id,
  describe: 2210000 + id,
  icon: 9000 + id,
  mainIcon: 9003 + id,
  iconBg: 9100 + id,
  preconditionId: id - 1,
  property,
  passExp,
  cost,
});

export default [
  keyed(ResTableNames.strategyPassCfg, 'id', [
    level(PassCheckLevel.None, 100_000, '', []),
    level(PassCheckLevel.Normal, 300_000, '[[1,1,398]]', [Property.PassOutput]),
    level(PassCheckLevel.Super, 0, '[[1,1,1980]]', [Property.PassOutput, Property.PassStamina]),
  ]),
  texts({
    2200001: '见习通行证',
    2200002: '精英通行证',
    2200003: '统帅通行证',
    2210001: '可领取战略基础奖励',
    2210002: '可领取战略精英奖励|合金与能源产量提高20%',
    2210003: '可领取全部战略奖励|合金与能源产量提高20%|体力上限提高30点',
  }),
  texts({
    [PassText.AskUpgrade]: { title: '提前解锁', text: '花费 <color=#17d7f4>{0}</color> 红晶，升级到“{1}”？' },
    [PassText.Enough]: '请先解锁上一级',
    [PassText.NothingBehind]: '无可领取物品',
    [PassText.SeeStrategy]: '查看行星战略',
    [PassText.TakeBehind]: '补领军需品',
    [PassText.ExpMissing]: '再获得 <color=#17d7f4>{0}</color> 点经验，升级到 {1}',
    [PassText.AboutExp]: {
      title: '通行证经验',
      text: '领取战略事件的目标奖励时，会同时得到通行证经验。\n经验攒满，通行证自动升级；经验越多，提前解锁的价格越低。',
    },
    [PassText.AtTop]: '已达到最高等级',
    [PassText.Behind]: {
      title: '可补领军需品',
      text: '通行证升级后，此前打开过的军需箱会补发这一级的物资，每级可领一次。',
    },
    [PassText.Title]: '战略通行证',
    [PassText.BehindBox]: '可补领军需品',
    [PassText.Buy]: '提前解锁',
    [PassText.Owned]: '已解锁',
    [PassText.Unlocked]: '解锁成功',
  }),
  pictures({
    9001: 'Common_icon_tongxingzheng01',
    9002: 'Common_icon_tongxingzheng02',
    9003: 'Common_icon_tongxingzheng03',
    9004: 'Common_icon_tongxingzheng01',
    9005: 'Common_icon_tongxingzheng02',
    9006: 'Common_icon_tongxingzheng03',
    9101: '',
    9102: 'Vip_bg_diban02',
    9103: 'Vip_bg_diban03',
  }),
  references(ResTableNames.strategyPassCfg, {
    name: to.text,
    describe: to.text,
    icon: to.pictureOf(to.frame('Atlas/Common')),
    mainIcon: to.pictureOf(to.frame('Atlas/Common')),
    iconBg: to.picture,
    property: to.row(ResTableNames.propertyCfg),
    cost: to.goods,
  }),
];
