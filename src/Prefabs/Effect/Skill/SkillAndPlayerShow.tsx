import { SkillAndPlayerShow } from '@/battle/single/SkillAndPlayerShow';
import { prefab, Sprite } from '@/engine';
import { Body, Title } from '@/ui/kit';

const GROUND = { anchorX: 0, anchorY: 0 };
const NAME = { maxWidth: 220, overflow: 'shrink' } as const;

export default prefab(SkillAndPlayerShow, (show) => (
  <node>
    <node name="banner" ref={(node) => (show.banner = node)} x={-110} y={86}>
      <Sprite ref={(sprite) => (show.smallBg = sprite)} {...GROUND} width={290} height={32} y={68} />
      <Sprite ref={(sprite) => (show.bigBg = sprite)} {...GROUND} width={400} height={68} />
      <Sprite ref={(sprite) => (show.icon = sprite)} {...GROUND} width={124} height={124} />
      <Body ref={(label) => (show.heroName = label)} x={194} y={83} maxWidth={130} overflow="shrink" />
      <Title ref={(label) => (show.skillNameShadow = label)} x={240} y={30} {...NAME} />
      <Title ref={(label) => (show.skillName = label)} x={238} y={33} {...NAME} />
    </node>
  </node>
));
