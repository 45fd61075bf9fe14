export { commonGoodsPrefab as default } from '@/ui/goods';
