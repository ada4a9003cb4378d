import type { SceneDescription } from './description.ts';

type Children = JSX.Element | readonly Children[] | string | false | null | undefined;
type Props = { children?: Children } & Record<string, unknown>;

/** Markup of a scene calls the functions that it names; what they answer is the scene's plain data. */
export function jsx(piece: (props: Props) => JSX.Element, props: Props): JSX.Element {
  return piece(props);
}

export const jsxs = jsx;

/** Several nodes where one is asked for. */
export function Fragment({ children }: { children?: Children }): JSX.Element {
  return nodesOf(children);
}

/** A flat list of the nodes among what stands between two tags. */
export function nodesOf(children: Children): SceneDescription[] {
  if (!children) return [];
  if (Array.isArray(children)) return children.flatMap(nodesOf);
  if (typeof children === 'string') throw new TypeError(`A scene has no loose text: "${children.trim()}"`);
  return [children as SceneDescription];
}

export declare namespace JSX {
  type Element = SceneDescription | SceneDescription[];
  type ElementType = (props: never) => Element;
  interface ElementChildrenAttribute {
    children: unknown;
  }
  interface IntrinsicAttributes {
    key?: string;
  }
}
