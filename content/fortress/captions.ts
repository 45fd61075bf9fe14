/*
 * Supplies the Chinese caption that says the relocation cooldown is cleared.
 */
import { texts } from '@content/define';
import { FortressText } from '@/fortress/FortressText';

export default [texts({ [FortressText.CooldownCleared]: '迁移冷却已清除' })];
