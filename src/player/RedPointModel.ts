import type { RedDotType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import type { IModel } from '@/runtime/Models';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { type Some, storeRecord } from '@/runtime/rules/records';
import { onEvent, onRoute } from '@/runtime/wiring';
import type { RedDot } from './messages';

type RedDots = Some<RedDotType, RedDot>;

/** One dot's type, or all dots after a fetch. Listeners read the count from the model. */
type RedDotChange = { redDotType?: RedDotType; redDots?: RedDots };

declare module '@/runtime/Models' {
  interface Models {
    RedPointModel: RedPointModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    ChangeRedDot: RedDotChange;
  }
}

/** The server's counts of what wants the player's attention. */
export class RedPointModel implements IModel {
  readonly wiring = [
    onEvent(CustomEvents.GetRoleData, () => this.onReqMsgActorGetRedDots()),
    onRoute(RoutoType.ActorGetRedDots, ({ redDots = {} }) => this.replaceAll(redDots), CustomEvents.ChangeRedDot),
    onRoute(RoutoType.ActorPushAddRedDot, (dot) => this.store(dot), CustomEvents.ChangeRedDot),
    onRoute(RoutoType.ActorPushUpdateRedDot, (dot) => this.store(dot), CustomEvents.ChangeRedDot),
    onRoute(RoutoType.ActorPushRemoveRedDot, ({ redDotType }) => this.remove(redDotType), CustomEvents.ChangeRedDot),
  ];

  private dots: RedDots = {};

  getServerRedDotByType(type: RedDotType): RedDot | undefined {
    return this.dots[type];
  }

  getServerRedDotCount(type: RedDotType): number {
    return this.dots[type]?.num ?? 0;
  }

  isHasServerRedDotByType(type: RedDotType): boolean {
    return this.getServerRedDotCount(type) > 0;
  }

  /** The player has looked. The dot goes when the server's push says so. */
  setReadRedPoint(type: RedDotType): void {
    if (this.isHasServerRedDotByType(type)) this.onReqMsgActorClearRedDot(type);
  }

  onReqMsgActorClearRedDot(type: RedDotType): void {
    NetworkMgr.SendSocketMsg(RoutoType.ActorClearRedDot, { value: type });
  }

  onReqMsgActorGetRedDots(): void {
    NetworkMgr.SendSocketMsg(RoutoType.ActorGetRedDots);
  }

  private replaceAll(redDots: RedDots): RedDotChange {
    this.dots = redDots;
    return { redDots };
  }

  private store(dot: RedDot): RedDotChange {
    storeRecord(this.dots, dot.redDotType, dot);
    return dot;
  }

  private remove(redDotType: RedDotType): RedDotChange {
    delete this.dots[redDotType];
    return { redDotType };
  }
}
