import { prefab } from '@/engine';
import { MiniChatWindowCtrl } from '@/social/chat/mini/MiniChatWindowCtrl';
import { miniChatWindowItemPrefab } from '@/social/chat/mini/MiniChatWindowItem';
import { PlainList } from '@/ui/list';

export default prefab(MiniChatWindowCtrl, (window) => (
  <node width={448} height={84}>
    <PlainList ref={(list) => (window.list = list)} row={miniChatWindowItemPrefab} gap={0} />
  </node>
));
