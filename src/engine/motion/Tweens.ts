import { Component } from '../core/Component';
import type { Node } from '../core/Node';
import { scheduler } from '../core/scheduler';
import type { Unsubscribe } from '../core/Signal';
import type { Motion } from './Motion';
import { Sequence } from './Sequence';

interface Tween {
  motion: Motion;
  startedInFrame: number;
  isStopped: boolean;
}

/** Plays a node's motions. Being a component, it rests while the node is inactive and ends with it. */
class Tweens extends Component {
  private readonly tweens = new Set<Tween>();

  protected override onAttach(): void {
    this.keep('alive', () => () => this.stopAll());
  }

  play(motion: Motion): Unsubscribe {
    const tween = { motion, startedInFrame: scheduler.frame, isStopped: false };
    motion.begin(this.node);
    this.tweens.add(tween);
    this.enabled = true;
    return () => this.stop(tween);
  }

  stopAll(): void {
    for (const tween of this.tweens) this.stop(tween);
  }

  override update(dt: number): void {
    for (const tween of this.tweens) if (tween.startedInFrame !== scheduler.frame) this.advance(tween, dt);
    if (this.tweens.size === 0) this.enabled = false;
  }

  private advance(tween: Tween, dt: number): void {
    try {
      if (tween.motion.advance(dt, tween) !== null) this.stop(tween);
    } catch (error) {
      // Left running, it would repeat the failed step in every frame.
      this.stop(tween);
      throw error;
    }
  }

  private stop(tween: Tween): void {
    tween.isStopped = true;
    this.tweens.delete(tween);
  }
}

/** Plays the steps on a node, one after the other. Returns what stops them. */
export function tween(node: Node, ...steps: Motion[]): Unsubscribe {
  return (node.getComponent(Tweens) ?? node.addComponent(Tweens)).play(new Sequence(steps));
}

export function stopTweens(node: Node): void {
  node.getComponent(Tweens)?.stopAll();
}
