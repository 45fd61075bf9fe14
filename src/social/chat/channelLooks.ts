import { ChatChannelType } from '@/runtime/config/CommonEnum';
import { UIText } from '@/ui/UIText';
import { ChatText } from './ChatText';

/** A channel's name, and the colour of its tag. */
export const CHANNEL_LOOKS: Partial<Record<ChatChannelType, { text: number; color: string }>> = {
  [ChatChannelType.WORLD]: { text: ChatText.World, color: '#fcba0d' },
  [ChatChannelType.FORTRESS]: { text: ChatText.Fortress, color: '#3cf0b7' },
  [ChatChannelType.LEGION]: { text: UIText.Legion, color: '#37def7' },
  [ChatChannelType.TEAM]: { text: ChatText.Team, color: '#f67553' },
  [ChatChannelType.SYSTEM]: { text: UIText.System, color: '#ec5e38' },
};
