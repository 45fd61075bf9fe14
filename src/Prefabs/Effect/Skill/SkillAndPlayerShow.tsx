import { TAG_CORNER } from '@/battle/single/field';
import { SkillAndPlayerShow } from '@/battle/single/SkillAndPlayerShow';
import { prefab, Solid, Sprite } from '@/engine';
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
        <Solid {...GROUND} width={72} height={72} color={palette.night} />
        <Sprite ref={(sprite) => (show.head = sprite)} {...GROUND} width={72} height={72} />
        <Body ref={(label) => (show.heroName = label)} size={20} x={124} y={50} maxWidth={96} overflow="shrink" />
        <DialogTitle ref={(label) => (show.skillNameShadow = label)} x={150} y={17} {...NAME} />
        <DialogTitle ref={(label) => (show.skillName = label)} x={148} y={19} {...NAME} />
      </node>
    </node>
  </node>
));
