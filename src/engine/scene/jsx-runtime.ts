export function jsx(type: unknown, props: object): unknown {
  return { type, props };
}
export const jsxs = jsx;
export const Fragment = 'Fragment';
export namespace JSX {
  export type Element = unknown;
  export interface IntrinsicElements {
    [k: string]: unknown;
  }
}
