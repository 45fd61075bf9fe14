/*
 * Adds one drifting sprite for each row of the mist table when the layer loads.
 */
import { Component, Sprite } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { sway } from '@/ui/kit';
import { placeOf } from './placeOf';

/**
 * The area's number is added to the seconds, so mists of different areas drift out of step: area 3
 * takes 27. Each sways 40 to either side of its place.
 */
const DRIFT = { way: 40, seconds: 24 };

/** The mist over the outer areas. It drifts, but never lifts. */
export class WorldMapMaskLayer extends Component {
  protected override onLoad(): void {
    for (const mist of ResTableMgr.rows(ResTableNames.mistUnlockCfg)) {
      const { x, y } = placeOf(mist);
      this.node.addChild(
        <Sprite
          picture={ResTableMgr.GetResourceNameByID(mist.look)}
          width={900}
          height={700}
          y={y}
          zIndex={mist.zIndex}
          with={sway('x', DRIFT.seconds + mist.area, x - DRIFT.way, x + DRIFT.way)}
        />,
      );
    }
  }
}
