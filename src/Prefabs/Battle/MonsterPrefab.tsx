export { unitPrefab as default } from '@/battle/unit/unitLayout';
