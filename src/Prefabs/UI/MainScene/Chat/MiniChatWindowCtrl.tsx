/*
 * Builds the small chat window as three rows stacked without gaps.
 */
import { prefab } from '@/engine';
import { oneTo } from '@/runtime/rules/lists';
import { MiniChatWindowCtrl } from '@/social/chat/mini/MiniChatWindowCtrl';
import { MiniChatRow } from '@/social/chat/mini/MiniChatWindowItem';
import { Column } from '@/ui/kit';

/**
 * At a window height of 84, three rows have 28 each.
 */
const ROWS = 3;

/**
 * Refs append to window.rows, so the array must exist before the build.
 */
export default prefab(MiniChatWindowCtrl, (window) => (
  <node width={424} height={84}>
    <Column gap={0}>
      {oneTo(ROWS).map(() => (
        <MiniChatRow ref={(row) => window.rows.push(row)} />
      ))}
    </Column>
  </node>
));
