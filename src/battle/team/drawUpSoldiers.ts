import { restingPaceOf } from '@/battle/unit/figureArt';
import { Animation, type Node, type Prefab } from '@/engine';
import { getAllSoldierPosBySoldierNum } from './stage';

/** Of a figure's size in a single battle. */
const SIZE = 0.58;

export interface Troop {
  model: string;
  count: number;
  isLeft: boolean;
}

/** Puts a unit's soldiers on their places, at rest and facing the other camp. */
export function drawUpSoldiers(parent: Node, figure: Prefab, { model, count, isLeft }: Troop): Animation[] {
  return getAllSoldierPosBySoldierNum(count, isLeft).map((spot, index) => {
    const node = Object.assign(figure.instantiate().node, spot, { scaleX: isLeft ? SIZE : -SIZE, scaleY: SIZE });
    const soldier = parent.addChild(node).requireComponent(Animation);
    soldier.speed = restingPaceOf(index);
    soldier.play(`${model}_stand`);
    return soldier;
  });
}
