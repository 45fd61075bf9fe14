import { BattleText } from '@/battle/BattleText';
import { BattleUI } from '@/battle/ui/BattleUI';
import { LeftStrength, RightStrength } from '@/battle/ui/CampStrength';
import { HudFrame } from '@/battle/ui/HudFrame';
import { prefab, Sprite } from '@/engine';
import { caption } from '@/runtime/text';
import { Caption, Row, Shade, Value } from '@/ui/kit';

const CAMP_FLAG = { width: 40, height: 48 };

export default prefab(BattleUI, (hud) => (
  <HudFrame hud={hud}>
    <Shade side="top" left={0} right={0} top={0} height={150} />
    <Row top={16} gap={12}>
      <Sprite ref={(sprite) => (hud.leftFlag = sprite)} {...CAMP_FLAG} />
      <LeftStrength name="LeftCamp" ref={(camp) => (hud.left = camp)} />
      <node width={96} height={60}>
        <Caption text={caption(BattleText.Round)} tone="soft" y={22} />
        <Value name="Round" ref={(label) => (hud.roundLabel = label)} text="-" size={40} y={-14} />
      </node>
      <RightStrength name="RightCamp" ref={(camp) => (hud.right = camp)} />
      <Sprite ref={(sprite) => (hud.rightFlag = sprite)} {...CAMP_FLAG} />
    </Row>
  </HudFrame>
));
