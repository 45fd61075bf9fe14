import { TAG_CORNER } from '@/battle/single/field';
import { SkillAndPlayerShow } from '@/battle/single/SkillAndPlayerShow';
import { prefab, Solid, Sprite } from '@/engine';
import { Body, DialogTitle, palette } from '@/ui/kit';

const GROUND = { anchorX: 0, anchorY: 0 };
const NAME = { size: 38, maxWidth: 186, overflow: 'shrink' } as const;

// It grows out of the unit's tag, between the rows, where it covers the fewest figures.
export default prefab(SkillAndPlayerShow, (show) => (
  <node>
    <node ref={(node) => (show.holder = node)} {...TAG_CORNER}>
      <node name="banner" ref={(node) => (show.banner = node)}>
        <Sprite ref={(sprite) => (show.smallBg = sprite)} {...GROUND} width={254} height={32} y={50} />
        <Sprite ref={(sprite) => (show.bigBg = sprite)} {...GROUND} width={346} height={50} />
        <Solid {...GROUND} width={96} height={96} color={palette.night} />
        <Sprite ref={(sprite) => (show.head = sprite)} {...GROUND} width={96} height={96} />
        <Body ref={(label) => (show.heroName = label)} size={26} x={166} y={67} maxWidth={128} overflow="shrink" />
        <DialogTitle ref={(label) => (show.skillNameShadow = label)} x={200} y={23} {...NAME} />
        <DialogTitle ref={(label) => (show.skillName = label)} x={198} y={25} {...NAME} />
      </node>
    </node>
  </node>
));
