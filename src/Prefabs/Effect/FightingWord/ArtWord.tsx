import { fightWordPrefab } from '@/battle/unit/fightWordLayout';

export default fightWordPrefab(2.6, '#8f1408').named('ArtWord');
