/*
 * Builds the help topic on exploration from the figures in EXPLORING, so the limits it quotes are
 * the ones tasks.ts publishes.
 */
import { HOUR } from '@/runtime/rules/time';
import { CERTAIN } from '@/starship/rules/exploration';
import { Help } from '@content/help/Help';
import { entry, jumps, link, percent, strong } from '@content/help/notation';
import { EXPLORING } from './tasks';

/**
 * ExploreTaskTime is in seconds and is divided by HOUR below, giving 1. The drone's rate is
 * divided by CERTAIN because percent takes a fraction.
 */
const { ExploreTaskTime, ExploreTaskMax, ExploreTaskQueueMax, ExploreDroneSuccessRate } = EXPLORING;

export default [
  jumps({ 1301: Help.Exploration }),
  entry(
    Help.Exploration,
    '探索',
    '派无人机去查看星球上的可疑信号，寻找物资、基因液和记忆芯片。越危险的地方越难成功，收获也越珍贵；失败则一无所获。',
    `每派一架无人机，成功率提高 ${percent(ExploreDroneSuccessRate / CERTAIN)}，不派也可以碰碰运气。派出的无人机不再归队，机库${link(Help.NewDay, '每天')}补满一次。`,
    `雷达每 ${strong(ExploreTaskTime / HOUR)} 小时发现一处新信号，最多保留 ${strong(ExploreTaskMax)} 处，过时就会消失。同时可以进行 ${strong(ExploreTaskQueueMax)} 项探索，离线时收获也照常入库。`,
    '军团的军官和好友可以担任支援者，提高下一次探索的成功率。',
  ),
].flat();
