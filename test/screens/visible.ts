import { HtmlUtil } from '#core/util/HtmlUtil';
import type { Sprite } from '#engine/display/Sprite';
import { Image } from '#engine/ui/Image';
import { Label } from '#engine/ui/Label';
import { RichText } from '#engine/ui/RichText';

/** The node with everything in it that shows, from bottom to top. */
export const visibleIn = (node: Sprite): Sprite[] => (node.visible ? [node, ...node.children.flatMap(visibleIn)] : []);

/** What can be read in a node. */
export function textsIn(node: Sprite): string[] {
  const nodes = visibleIn(node);
  const plain = nodes.flatMap((one) => (one instanceof Label ? one.text : []));
  const marked = nodes.flatMap((one) => (one instanceof RichText ? HtmlUtil.filterHtml(one.innerHTML) : []));
  return [...plain, ...marked].filter(Boolean);
}

/** What tells a button or a cell from others; empty where nothing can be read on it. */
export const firstTextIn = (node: Sprite): string => textsIn(node)[0] ?? '';

/** What tells something without words: pictures, red dots among them, and what is grey. */
export function signsIn(node: Sprite): string[] {
  const nodes = visibleIn(node);
  const pictures = nodes.flatMap((one) => (one instanceof Image ? one.skin : []));
  const grey = nodes.flatMap((one) => (one.gray ? `grey ${one.name}` : []));
  return [...pictures, ...grey].filter(Boolean);
}
