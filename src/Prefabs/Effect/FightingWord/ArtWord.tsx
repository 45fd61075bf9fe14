import { fightWordPrefab } from '@/battle/unit/fightWordLayout';

export default fightWordPrefab(2.4, '#8f1408');
