import { MERITS, OFFER_SPAN } from '@/legion/rules/limits';
import { HOUR, MINUTE } from '@/runtime/rules/time';
import { Help } from '@content/help/Help';
import { entry, jumps, known, link, strong } from '@content/help/notation';
import { starship, TOP_LEVEL } from '@content/player/starshipLevels';
import { FOUNDING, LEVELS, POSITIONS } from './structure';

const [first, last] = [known(LEVELS[0]), known(LEVELS.at(-1))];
const supportRates = POSITIONS.map(({ supportSuccessRate }) => supportSuccessRate / 100).filter((rate) => rate > 0);

export default [
  jumps({ 9790001: Help.Legions, 9790002: Help.LegionLife }),
  entry(
    Help.Legions,
    '加入军团',
    `军团是指挥官们自己的队伍：有专用的聊天频道，军官可以支援你的${link(Help.Exploration, '探索')}，大家还能一起研究科技、争夺矿脉和要塞。`,
    `有的军团点“加入”就能进，有的要先申请，等军官审核。申请和邀请都在 ${strong(OFFER_SPAN / HOUR)} 小时内有效。可以同时申请几个军团，进了一个，其余的自动撤销。`,
    `找不到合意的，也可以${link(Help.LegionFounding, '自己创建')}。`,
  ),
  entry(
    Help.LegionFounding,
    '创建军团',
    `花费 ${strong(FOUNDING.gems)} 蓝晶就能创建军团，你就是军团长。`,
    '名称和代号不能与别的军团相同，创建后也不能再改；代号会显示在每位成员的名字前面。徽章、宣言和加入方式随时可以在“管理”里修改。',
  ),
  entry(
    Help.LegionLife,
    '军团等级与职位',
    `新成员加入带来 ${strong(MERITS.joining.exp)} 点军团经验，成员每天登录带来 ${strong(MERITS.dailyLogin.exp)} 点，首次通关一个关卡带来 ${strong(MERITS.firstClear.exp)} 点。经验满后由军团长或副军团长升级，成员上限从 ${strong(first.memberNum)} 人逐级提高到 ${strong(last.memberNum)} 人。`,
    '军团长之下有副军团长、分队长和精英，名额随等级增加。任命和移出只能对职位比自己低的人进行，各职位的权限见成员页右上角的问号。',
    `精英及以上的军官每天可以支援几次探索，按职位提高 ${strong(`${Math.min(...supportRates)}%`)} 到 ${strong(`${Math.max(...supportRates)}%`)} 的成功率。`,
  ),
  entry(
    Help.LegionLeaving,
    '退出与解散',
    `主动退出后要等一段时间才能再加入军团，星舰等级越高等得越久，最长 ${strong(starship(TOP_LEVEL).rejoinLegionTime / HOUR)} 小时。被移出或军团解散则不用等。`,
    `军团长不能退出，只能先把军团转让给别人，或者解散。解散有 ${strong(first.countDown / MINUTE)} 到 ${strong(last.countDown / MINUTE)} 分钟的倒计时，结束前军团长可以取消。`,
  ),
].flat();
