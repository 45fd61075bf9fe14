import { BattleScene } from '@/battle/scene/BattleScene';
import { prefab } from '@/engine';
import { Backdrop, Night } from '@/ui/kit';

export default prefab(BattleScene, (scene) => (
  <node fill>
    <Night />
    <Backdrop name="Bg" ref={(sprite) => (scene.Bg = sprite)} />
    <node name="Field" ref={(node) => (scene.field = node)}>
      <node name="EffectLayerUnderArmy" ref={(node) => (scene.EffectLayerUnderArmy = node)} />
      <node name="Left" ref={(node) => (scene.Left = node)} />
      <node name="Right" ref={(node) => (scene.Right = node)} />
      <node name="EffectLayer" ref={(node) => (scene.EffectLayer = node)} />
      <node name="AbartEffectLayer" ref={(node) => (scene.AbartEffectLayer = node)} />
    </node>
  </node>
));
