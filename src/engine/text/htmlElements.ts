/*
 * Keeps one table, shared by all importers, from tag to the class that `create` instantiates;
 * `img` is there from the start, and registering a tag again replaces its class.
 */
import type { HtmlElement } from './HtmlElement.ts';
import { HtmlImage } from './HtmlImage.ts';

type HtmlElementClass = new () => HtmlElement;

const classByTag = new Map<string, HtmlElementClass>([['img', HtmlImage]]);

/** The classes behind tags that are no text. */
export const htmlElements = {
  register(tag: string, elementClass: HtmlElementClass): void {
    // Only here is case lowered: lookups need lower-case tags.
    classByTag.set(tag.toLowerCase(), elementClass);
  },

  has(tag: string): boolean {
    return classByTag.has(tag);
  },

  create(tag: string): HtmlElement {
    const ElementClass = classByTag.get(tag);
    if (!ElementClass) throw new Error(`Rich text: no class for the tag "${tag}"`);
    return new ElementClass();
  },
};
