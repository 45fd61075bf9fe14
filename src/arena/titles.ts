import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { UIText } from '@/ui/UIText';
import type { ArenaPlayerInfo } from './messages';
import { isListed } from './rules/ladder';
import type { ArenaRow } from './tables';

export const titleRow = (titleId: number): ArenaRow | undefined => ResTableMgr.row(ResTableNames.arenaCfg, titleId);

export const fullTitleName = ({ titleName, titleUnderName }: ArenaRow): string =>
  caption(titleName) + caption(titleUnderName);

export const placeText = (info: ArenaPlayerInfo): string =>
  isListed(ResTableMgr.tables, info) ? String(info.rank) : caption(UIText.NotListed);
