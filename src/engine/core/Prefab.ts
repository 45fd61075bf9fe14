import type { Settable } from './attributes';
import type { Component, ComponentClass } from './Component';
import type { Node } from './Node';

/** A layout that can be built any number of times. */
export class Prefab<T extends Component = Component> {
  constructor(
    readonly name: string,
    private readonly build: () => T,
  ) {}

  /** Builds the nodes and returns the component on their root, which is in no tree yet. */
  instantiate(): T {
    const component = this.build();
    component.node.name = this.name;
    return component;
  }

  /** The same layout as a prefab of its own, for a class that stands behind several files. */
  named(name: string): Prefab<T> {
    return new Prefab(name, this.build);
  }

  /** The same layout with some members set on every instance, such as the handlers of a list's rows. */
  with(members: Settable<T>): Prefab<T> {
    return new Prefab(this.name, () => {
      const component = this.build();
      component.configure(members);
      return component;
    });
  }
}

/** Joins a component class and its layout. The layout's outermost element becomes the component's node. */
export function prefab<T extends Component>(type: ComponentClass<T>, layout: (component: T) => Node): Prefab<T> {
  return new Prefab(type.name, () => {
    const component = new type();
    return layout(component).attach(component, {});
  });
}
