import type { MultiWaitingArmy } from '@/battle/team/MultiWaitingArmy';
import { Component, type Prefab } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { MultiBattlePreviewMember } from '@/war/messages';

/** Of the attackers, in three ranks. The defenders' are their mirror image through the origin. */
// prettier-ignore
const PLACES = [
  [-632, -33], [-576, -74.5], [-520, -116], [-464, -157.5], [-408, -199], [-352, -240.5], [-296, -282], [-240, -323.5], [-184, -365],
  [-691, -89], [-635, -130.5], [-579, -172], [-523, -213.5], [-467, -255], [-411, -296.5], [-355, -338], [-209, -379.5],
  [-708, -177.5], [-652, -219], [-596, -260.5], [-540, -302], [-484, -343.5], [-428, -385], [-372, -426.5], [-306, -468],
] as const;

/** The places of the first rank. Names in the ranks behind it would bury the figures and each other. */
const NAMED_PLACES = 9;

/** The waiting armies of one side, as many as there are places. */
export class Formation extends Component {
  armyPrefab!: Prefab<MultiWaitingArmy>;
  isLeft = true;
  private readonly armies: MultiWaitingArmy[] = [];

  show(members: readonly MultiBattlePreviewMember[]): void {
    for (const army of this.armies.slice(members.length)) army.node.active = false;
    PLACES.forEach(([x, y], index) => {
      const member = members[index];
      if (!member) return;
      const army = (this.armies[index] ??= this.createArmy(x, y));
      army.node.active = true;
      army.refreshByMultiBattlePreviewMember(member, this.isLeft);
      army.plate.node.active = index < NAMED_PLACES || ModelMgr.PlayerModel.isMe(member.uid);
    });
  }

  private createArmy(x: number, y: number): MultiWaitingArmy {
    const sign = this.isLeft ? 1 : -1;
    const army = this.armyPrefab.instantiate();
    this.node.addChild(Object.assign(army.node, { x: sign * x, y: sign * y, zIndex: -sign * y }));
    return army;
  }
}
