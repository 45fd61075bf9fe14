import { unitPrefab } from '@/battle/unit/unitLayout';

export default unitPrefab.named('ArmyPrefab');
