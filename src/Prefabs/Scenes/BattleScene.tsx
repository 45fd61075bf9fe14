import { BattleScene } from '@/battle/scene/BattleScene';
import { Camera } from '@/battle/scene/Camera';
import { Limelight } from '@/battle/scene/Limelight';
import { SlowMotion } from '@/battle/scene/SlowMotion';
import { HOMES } from '@/battle/team/stage';
import { component, prefab, Sprite } from '@/engine';
import { Night, palette, ShadedSpinner } from '@/ui/kit';

export default prefab(BattleScene, (scene) => (
  <node fill with={component(SlowMotion, { ref: (slowMotion) => (scene.slowMotion = slowMotion) })}>
    <Night />
    <Camera
      name="View"
      ref={(camera) => (scene.camera = Object.assign(camera, { field: scene.field, ground: scene.ground }))}
    >
      <node ref={(node) => (scene.ground = node)}>
        <Sprite name="Bg" fit="cover" ref={(sprite) => (scene.Bg = sprite)} />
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
          <node name="AbartEffectLayer" ref={(node) => (scene.AbartEffectLayer = node)}>
            <Sprite
              picture="Atlas/BigTextures/Battle/limelight"
              color={palette.night}
              zIndex={-15}
              opacity={0}
              with={component(Limelight, { ref: (limelight) => (scene.limelight = limelight) })}
            />
          </node>
        </node>
      </node>
    </Camera>
    <node ref={(node) => (scene.wait = node)}>
      <ShadedSpinner />
    </node>
  </node>
));
