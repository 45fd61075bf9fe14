import { component, Layout, prefab } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { caption } from '@/runtime/text';
import { BadgesView } from '@/social/chat/talk/Badges';
import { InteractivePanel } from '@/social/friends/InteractivePanel';
import { Caption, Heading, Popup, Row, SecondaryButton, Veil } from '@/ui/kit';
import { PlayerHead } from '@/ui/player';
import { PLAYER_ACTIONS } from '@/ui/player/playerActions';
import { UIText } from '@/ui/UIText';

const WIDTH = 296;
const BESIDE_HEAD = 88;

export default prefab(InteractivePanel, (panel) => (
  <node fill active={false}>
    <Veil opacity={150} onTouchEnd={() => panel.hide()} />
    <Popup
      ref={(body) => (panel.body = body)}
      name="Body"
      with={component(Layout, { direction: 'column', gap: 8, paddingX: 20, paddingY: 20 })}
    >
      <node width={WIDTH} height={84}>
        <PlayerHead ref={(head) => (panel.head = head)} width={72} height={75} left={0} top={0} />
        <Heading
          ref={(label) => (panel.nameLabel = label)}
          left={BESIDE_HEAD}
          right={0}
          top={2}
          align="left"
          overflow="shrink"
        />
        <Row left={BESIDE_HEAD} top={42} height={30}>
          <BadgesView ref={(badges) => (panel.badges = badges)} />
          <Caption ref={(label) => (panel.legionLabel = label)} tone="light" />
          <Caption ref={(label) => (panel.noLegionTip = label.node)} text={caption(UIText.NoLegion)} />
        </Row>
      </node>
      {PLAYER_ACTIONS.map((action) => (
        <SecondaryButton
          ref={(key) => panel.keys.set(action, key.node)}
          name={action.name}
          text={caption(action.text)}
          textSize={24}
          width={WIDTH}
          height={60}
          sound={EffectType.None}
          onClick={() => panel.take(action)}
        />
      ))}
    </Popup>
  </node>
));
