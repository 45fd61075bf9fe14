import type { Settable } from './core/attributes';
import { Component, type ComponentClass } from './core/Component';
import type { Insets } from './core/insets';
import { Node } from './core/Node';
import type { Prefab } from './core/Prefab';

export type Children = Node | readonly Children[] | false | null | undefined;

const NODE_MEMBERS = [
  'name',
  'anchorX',
  'anchorY',
  'width',
  'height',
  'x',
  'y',
  'scale',
  'scaleX',
  'scaleY',
  'angle',
  'opacity',
  'zIndex',
  'active',
  'visible',
  'keepsColour',
  'swallowTouches',
  'minTouchSize',
  'dataId',
  'streak',
  'irrevocable',
  'bleeds',
] as const;

/** What every element takes. A kit element takes these too and passes them on to its outermost node. */
export interface NodeProps extends Partial<Pick<Node, (typeof NODE_MEMBERS)[number] | 'gray'>>, Insets {
  /** Stretches over the whole parent; insets given beside it win. */
  fill?: boolean;
  /** Further components on the same node: `with={component(Layout, { gap: 8 })}`. */
  with?: Addition | readonly Addition[];
  children?: Children;
}

type Addition = (node: Node) => void;

export interface Ref<T> {
  ref?: (target: T) => void;
}

/** The attributes of a component's element: the node's and the component's own. */
export type Props<T extends Component> = NodeProps & Omit<Settable<T>, keyof NodeProps | 'ref'> & Ref<T>;

const NODE_KEYS = new Set<string>([
  ...NODE_MEMBERS,
  'gray',
  'left',
  'right',
  'top',
  'bottom',
  'fill',
  'with',
  'children',
]);

function append(node: Node, children: Children): void {
  if (children instanceof Node) node.addChild(children);
  else if (children) for (const child of children) append(node, child);
}

function configure(node: Node, props: NodeProps): Node {
  for (const key of NODE_MEMBERS) if (props[key] !== undefined) Reflect.set(node, key, props[key]);
  const edge = props.fill ? 0 : undefined;
  const { left = edge, right = edge, top = edge, bottom = edge } = props;
  if ((left ?? right ?? top ?? bottom) !== undefined) node.insets = { left, right, top, bottom };
  append(node, props.children);
  for (const add of [props.with ?? []].flat()) add(node);
  if (props.gray) node.gray = true;
  return node;
}

const membersOf = (props: object) => Object.fromEntries(Object.entries(props).filter(([key]) => !NODE_KEYS.has(key)));

/** A component for the `with` attribute. */
export function component<T extends Component>(
  type: ComponentClass<T>,
  { ref, ...members }: Settable<T> & Ref<T> = {},
): Addition {
  return (node) => {
    const added = node.attach(new type(), members);
    ref?.(added);
  };
}

/** Makes a prefab an element of other layouts: `const Card = element(cardPrefab)`, then `<Card x={8} ref={…} />`. */
export function element<T extends Component>(source: Prefab<T>): (props: Props<T>) => Node {
  return ({ ref, ...props }) => {
    const instance = source.instantiate();
    configure(instance.node, props);
    instance.configure(membersOf(props));
    ref?.(instance);
    return instance.node;
  };
}

type FunctionElement = (props: object) => Node;

const isComponentClass = (type: ComponentClass | FunctionElement): type is ComponentClass =>
  type.prototype instanceof Component;

export function jsx(type: 'node' | ComponentClass | FunctionElement, props: NodeProps & Ref<Node | Component>): Node {
  if (type !== 'node' && !isComponentClass(type)) return type(props);
  const { ref, ...attributes } = props;
  const node = configure(new Node(), attributes);
  const target = type === 'node' ? node : node.attach(new type(), membersOf(attributes));
  ref?.(target);
  return node;
}

export { jsx as jsxs };

export namespace JSX {
  export type Element = Node;
  export type ElementType = 'node' | ComponentClass | ((props: never) => Node);
  export type LibraryManagedAttributes<Type, Declared> = Type extends ComponentClass<infer T> ? Props<T> : Declared;
  export interface IntrinsicElements {
    node: NodeProps & Ref<Node>;
  }
  export interface ElementChildrenAttribute {
    children: unknown;
  }
}
