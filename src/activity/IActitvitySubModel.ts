import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import type { IModel } from '@/runtime/Models';
import type { Wire } from '@/runtime/wiring';
import type { ActivityContent, ActivityContents, ActivityKind, SentContent } from './messages';

/** Keeps what the server tells of the activities of one kind. */
export abstract class IActitvitySubModel<Kind extends ActivityKind = ActivityKind> implements IModel {
  abstract readonly activityAchievementType: Kind;
  readonly wiring?: readonly Wire[];

  private readonly contents = new Map<number, ActivityContent<Kind>>();

  /** By activity id. A kind of which only one activity runs at a time gives that one's content. */
  get SubModelData(): object {
    return this.contents;
  }

  addActivityContent(content: SentContent<Kind>): void {
    this.contents.set(content.activityId, this.complete(content));
    this.onAddActivityContent(content.activityId);
  }

  onAddActivityContent(_activityId: number): void {}

  removeActivityContent(activityId: number): void {
    this.contents.delete(activityId);
    this.onRemoveActivityContent(activityId);
  }

  onRemoveActivityContent(_activityId: number): void {}

  getActivityContentByID(activityId: number): ActivityContent<Kind> | undefined {
    return this.contents.get(activityId);
  }

  /** How many things wait for the player there. */
  isShowRedPointByID(_activityId: number): number {
    return 0;
  }

  /** An activity of which there is nothing to tell. */
  protected abstract blank(): ActivityContents[Kind];

  /** Fills in what the server has left out. */
  protected complete(content: SentContent<Kind>): ActivityContent<Kind> {
    return { ...this.blank(), ...content };
  }

  /** Call it once the content has changed: an open view of the activity redraws itself. */
  protected announce(activityId: number): void {
    EventMgr.emit(CustomEvents.SubActivityDataChanged, activityId);
  }
}
