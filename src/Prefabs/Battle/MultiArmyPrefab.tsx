import { MultiArmyAvatarComponent } from '@/battle/team/MultiArmyAvatarComponent';
import { MultiArmyView } from '@/battle/team/MultiArmyView';
import { prefab } from '@/engine';

export default prefab(MultiArmyView, (view) => (
  <MultiArmyAvatarComponent ref={(avatar) => (view.avatarComponent = avatar)} />
)).named('MultiArmyPrefab');
