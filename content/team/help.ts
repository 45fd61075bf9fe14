import { numberOf } from '@/runtime/rules/lookUps';
import { Help } from '@content/help/Help';
import { entry, link, strong } from '@content/help/notation';
import { assemble } from '@content/load';
import constants from './constants';

const tables = assemble({ constants });
const constant = (key: string) => strong(numberOf(tables, key));

export default entry(
  Help.Teams,
  '组队',
  `作战室的组队关卡和要塞里的组队虫群，一个人是打不下来的。集结 ${constant('GroupBattleNumLimit')} 至 ${constant('OrganizeTeamMaxMember')} 名指挥官打一场${link(Help.TeamBattle, '团队战')}，获胜后人人都有一整份奖励。`,
  '可以加入别人的队伍，也可以自己创建。关卡的体力只由创建者支付，第一次免费。',
  '队长可以调整出战顺序、请走队员，或者把邀请发到聊天频道。敌人的首领总是最后上场，把最强的队员留到后面，胜算更大。',
  `开启自动作战后，队伍满员 ${constant('GroupBattleCountdown')} 秒即出发。等人的时候可以去忙别的，点屏幕上的“组队中”就能回来；掉线超过 ${constant('OrganizeTeamCountdown')} 秒会自动离队。`,
);
