import { BattleScene } from '@/battle/scene/BattleScene';
import { HOMES } from '@/battle/team/stage';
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
      <node name="MultiPart">
        <node name="Right1" ref={(node) => (scene.Right1 = node)} {...HOMES.Right1} />
        <node name="Right2" ref={(node) => (scene.Right2 = node)} {...HOMES.Right2} />
        <node name="Left1" ref={(node) => (scene.Left1 = node)} {...HOMES.Left1} />
        <node name="Left2" ref={(node) => (scene.Left2 = node)} {...HOMES.Left2} />
      </node>
      <node name="EffectLayer" ref={(node) => (scene.EffectLayer = node)} />
      <node name="AbartEffectLayer" ref={(node) => (scene.AbartEffectLayer = node)} />
    </node>
  </node>
));
