/*
 * Puts event types over a `CallbackList`, which holds the listeners and does the calling. The
 * event id alone decides the payload type: `NoInfer` keeps a listener or payload from widening it.
 */
import { CallbackList } from './CallbackList';
import type { EventId, EventName, Payload } from './config/CustomEvents';
import { SingletonBase } from './SingletonBase';

export type Listener<N extends EventName> = (payload: Payload<N>) => void;

/**
 * The payload may be left out only where its type admits `undefined`.
 */
type PayloadArgs<N extends EventName> = undefined extends Payload<N> ? [payload?: Payload<N>] : [payload: Payload<N>];

/** The event bus. Delivery is immediate, in the order of registration; a listener's failure reaches the emitter. */
class EventManager extends SingletonBase {
  private readonly listeners = new CallbackList();

  emit<N extends EventName>(event: EventId<N>, ...[payload]: PayloadArgs<NoInfer<N>>): void {
    this.listeners.invoke(event, payload);
  }

  on<N extends EventName>(event: EventId<N>, listener: Listener<NoInfer<N>>, target?: object): void {
    this.listeners.add(event, listener, target);
  }

  off<N extends EventName>(event: EventId<N>, listener: Listener<NoInfer<N>>, target?: object): void {
    this.listeners.remove(event, listener, target);
  }

  /**
   * Clears the target from all events at once; listeners registered without a target are not
   * reached.
   */
  targetOff(target: object): void {
    this.listeners.removeTarget(target);
  }

  hasEventListener(event: EventId): boolean {
    return this.listeners.has(event);
  }
}

export const EventMgr = new EventManager();
