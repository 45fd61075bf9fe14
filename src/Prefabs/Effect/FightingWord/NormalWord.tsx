import { fightWordPrefab } from '@/battle/unit/fightWordLayout';

export default fightWordPrefab(1.6).named('NormalWord');
