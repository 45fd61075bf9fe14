/*
 * Keeps a camp's waiting members and their figures in step. `add` and `remove` change the list and
 * then call `refresh`, which gives each place the member of the same index and makes a figure
 * where there is none yet. Before `showOn` has supplied a layer and a prefab, changes touch only
 * the list.
 */
import { uidOf } from '@/battle/rules/teams';
import type { Node, Prefab } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { BattleMember } from './messages';
import { MultiWaitingArmy } from './MultiWaitingArmy';
import { NAMED_PLACES, QUEUE_ORIGINS, WAITING_PLACES } from './stage';

/** The members of one camp who wait for a duel, and the figures of as many as there are places. */
export class WaitingQueue {
  /** A figure moves up with its member, so that nobody's soldiers are made anew. */
  private readonly figures = new Map<BattleMember, MultiWaitingArmy>();
  private stage?: { layer: Node; figurePrefab: Prefab };

  constructor(
    /** The live record's own list. */
    private readonly members: BattleMember[],
    private readonly isLeft: boolean,
  ) {}

  get length(): number {
    return this.members.length;
  }

  showOn(layer: Node, figurePrefab: Prefab): void {
    layer.position = this.isLeft ? QUEUE_ORIGINS.left : QUEUE_ORIGINS.right;
    this.stage = { layer, figurePrefab };
    this.refresh();
  }

  add(member: BattleMember): void {
    this.members.push(member);
    this.refresh();
  }

  remove(uid: number): void {
    const member = this.members.find((each) => uidOf(each) === uid);
    if (!member) return;
    this.members.splice(this.members.indexOf(member), 1);
    // A member beyond the last place has no figure yet, hence the `?.`.
    this.figures.get(member)?.node.destroy();
    this.figures.delete(member);
    this.refresh();
  }

  private refresh(): void {
    const sign = this.isLeft ? 1 : -1;
    // There are 18 places, so the nineteenth member stays without a figure until someone ahead of
    // him leaves.
    WAITING_PLACES.forEach(({ x, y }, index) => {
      const member = this.members[index];
      const figure = member && (this.figures.get(member) ?? this.createFigure(member));
      if (!figure) return;
      // Place 0 is (-618, -16) with zIndex 16 on the left, and (618, 16) with zIndex -16 on the
      // right: the smaller the final y, the further in front.
      Object.assign(figure.node, { x: sign * x, y: sign * y, zIndex: -sign * y });
      figure.plate.node.active = index < NAMED_PLACES || ModelMgr.PlayerModel.isMe(uidOf(member));
    });
  }

  private createFigure(member: BattleMember): MultiWaitingArmy | undefined {
    if (!this.stage) return undefined;
    const figure = this.stage.layer
      .addChild(this.stage.figurePrefab.instantiate().node)
      .requireComponent(MultiWaitingArmy);
    figure.refresh(member, this.isLeft);
    this.figures.set(member, figure);
    return figure;
  }
}
