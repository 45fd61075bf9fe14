import { Sprite, type Props } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { DialogTitle, OUTLINE, palette, type Tone } from '@/ui/kit';
import type { MapAreaRow } from '@/world/tables';
import { placeOf } from './placeOf';

interface AreaProps {
  area: MapAreaRow;
  tone: Tone;
}

/** The area whose overlay has this name. */
export function areaOfOverlay(column: 'prefab' | 'lockPrefab', name: string): MapAreaRow {
  const area = ResTableMgr.rows(ResTableNames.mapAreaCfg).find((row) => row[column] === name);
  if (!area) throw new Error(`No area has the overlay ${name}`);
  return area;
}

/** A mask counts as large as the whole map, from its lower left corner, but only the area's part is drawn. */
export const AreaMask = ({ area, tone, kind, ...props }: AreaProps & Props<Sprite> & { kind: 'camp' | 'lock' }) => (
  <Sprite frame={`WorldAreas/${kind}${area.id}`} color={palette[tone]} anchorX={0} anchorY={0} {...props} />
);

export const AreaName = ({ area, tone }: AreaProps) => (
  <DialogTitle text={caption(area.name)} tone={tone} outline={OUTLINE} opacity={200} {...placeOf(area)} />
);
