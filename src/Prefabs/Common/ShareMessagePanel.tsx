import { component, Layout, prefab } from '@/engine';
import { ShareChannel } from '@/runtime/config/ClientEnum';
import { EffectType } from '@/runtime/config/SoundEnum';
import { caption } from '@/runtime/text';
import { ChatText } from '@/social/chat/ChatText';
import { ShareMessagePanel } from '@/social/chat/ShareMessagePanel';
import { CloseButton, DialogTitle, grid, Popup, SecondaryButton, Veil, type SignName } from '@/ui/kit';

const WIDTH = 288;

const KEYS: [channel: ShareChannel, sign: SignName, text: ChatText][] = [
  [ShareChannel.WORLD, 'world', ChatText.ShareToWorld],
  [ShareChannel.FORTRESS, 'campaign', ChatText.ShareToFortress],
  [ShareChannel.LEGION, 'legion', ChatText.ShareToLegion],
  [ShareChannel.FRIEND, 'friends', ChatText.ShareToFriend],
];

export default prefab(ShareMessagePanel, (panel) => (
  <node fill active={false}>
    <Veil onTouchEnd={() => panel.hide()} />
    <Popup
      ref={(body) => (panel.body = body)}
      with={component(Layout, { direction: 'column', gap: 12, paddingX: grid.padding, paddingY: grid.margin })}
    >
      <DialogTitle text={caption(ChatText.ShareTitle)} width={WIDTH} height={52} align="left" />
      {KEYS.map(([channel, sign, text]) => (
        <SecondaryButton
          ref={(key) => panel.keys.set(channel, key.node)}
          sign={sign}
          text={caption(text)}
          width={WIDTH}
          sound={EffectType.None}
          onClick={() => panel.shareIn(channel)}
        />
      ))}
      <CloseButton onClick={() => panel.hide()} />
    </Popup>
  </node>
));
