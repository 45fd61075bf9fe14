import { escapeMarkup, type Markup } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { richCaption } from '@/runtime/text';
import type { DungeonTrackInfo } from '@/warroom/messages';

/** A kind of news that the table doesn't know shows its bare values. */
export function newsLine({ trackId, args }: DungeonTrackInfo): Markup {
  const row = ResTableMgr.row(ResTableNames.dungeonMessageCfg, trackId);
  return row ? richCaption(row.text, ...args) : escapeMarkup(args.join(' '));
}
