import { TAG_CORNER } from '@/battle/single/field';
import { SkillAndPlayerShow } from '@/battle/single/SkillAndPlayerShow';
import { Mask, prefab, Solid, Sprite } from '@/engine';
import { Body, DialogTitle, palette } from '@/ui/kit';

const GROUND = { anchorX: 0, anchorY: 0 };
const NAME = { size: 28, maxWidth: 140, overflow: 'shrink' } as const;

// It grows out of the unit's tag, between the rows, where it covers the fewest figures.
export default prefab(SkillAndPlayerShow, (show) => (
  <node>
    <node ref={(node) => (show.holder = node)} {...TAG_CORNER}>
      <node name="banner" ref={(node) => (show.banner = node)}>
        <Sprite ref={(sprite) => (show.smallBg = sprite)} {...GROUND} width={190} height={24} y={38} />
        <Sprite ref={(sprite) => (show.bigBg = sprite)} {...GROUND} width={260} height={38} />
        <Mask ref={({ node }) => (show.iconWindow = node)} {...GROUND} width={72} height={72}>
          <Solid color={palette.night} fill />
          <Sprite ref={(sprite) => (show.icon = sprite)} anchorX={0} anchorY={1} />
        </Mask>
        <Body ref={(label) => (show.heroName = label)} size={20} x={124} y={50} maxWidth={96} overflow="shrink" />
        <DialogTitle ref={(label) => (show.skillNameShadow = label)} x={150} y={17} {...NAME} />
        <DialogTitle ref={(label) => (show.skillName = label)} x={148} y={19} {...NAME} />
      </node>
    </node>
  </node>
));
