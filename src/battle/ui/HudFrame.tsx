import { Sprite, type Children } from '@/engine';
import { caption } from '@/runtime/text';
import { Caption, grid, QuietButton, Row } from '@/ui/kit';
import { OutcomeFlagView } from '@/ui/result/OutcomeFlag';
import { UIText } from '@/ui/UIText';
import type { BattleHudPanel } from './BattleHudPanel';

/** The keys and flags of every battle's HUD, over what it tells of the camps. */
export const HudFrame = ({ hud, children }: { hud: BattleHudPanel; children: Children }) => (
  <node fill>
    {children}
    <Row right={grid.gap} top={12}>
      <QuietButton name="BtnTimescale" streak="speed" width={76} height={64} onClick={() => hud.onclickBtnTimescale()}>
        <Sprite ref={(sprite) => (hud.speedIcon = sprite)} width={32} height={32} y={13} />
        <Caption ref={(label) => (hud.speedLabel = label)} tone="text" y={-15} />
      </QuietButton>
      <QuietButton
        name="BtnSettle"
        text={caption(UIText.Skip)}
        width={80}
        height={64}
        onClick={() => hud.onclickBtnSettle()}
      />
    </Row>
    <Sprite
      name="StartFlag"
      ref={({ node }) => (hud.startFlag = node)}
      picture="Atlas/BigTextures/Battle/startFlag"
      width={900}
      height={170}
      opacity={0}
    />
    <OutcomeFlagView ref={(flag) => (hud.resultFlag = flag)} opacity={0} />
    {/* They keep the atlases at hand from which the result draws its rewards and its advice. */}
    <Sprite frame="Goods/item_legion_fund" opacity={0} />
    <Sprite frame="Skill/skill_command_01" opacity={0} />
  </node>
);
