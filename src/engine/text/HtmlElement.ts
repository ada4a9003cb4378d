import type { Graphics } from '../display/Graphics.ts';
import type { InlineBox } from './flowText.ts';
import { readDeclarations } from './parseHtml.ts';

/** What an element asks of the rich text that it stands in. */
export interface HtmlParent {
  /** Its size changed: the lines have to be laid out anew. */
  layoutLater(): void;
  /** It looks different at the same size. */
  repaint(): void;
}

/**
 * Something in a rich text that is no text: it stands in the line like a letter and draws itself. Subclasses are
 * registered under the name of their tag (see `htmlElements`); each attribute of the tag goes to the setter of
 * that name, if the class has one.
 */
export class HtmlElement implements InlineBox {
  parent: HtmlParent | null = null;
  width = 0;
  height = 0;
  /** What the markup has fixed. */
  readonly style = { width: 0, height: 0, absolute: false };

  setAttributes(attributes: Readonly<Record<string, string>>): void {
    const declarations = readDeclarations(attributes.style ?? '');
    this.style.width = Number.parseFloat(attributes.width ?? declarations.width ?? '') || 0;
    this.style.height = Number.parseFloat(attributes.height ?? declarations.height ?? '') || 0;
    this.style.absolute = declarations.position === 'absolute';
    this.width = this.style.width;
    this.height = this.style.height;
    for (const name in attributes) {
      if (hasSetter(this, name)) (this as unknown as Record<string, string>)[name] = attributes[name];
    }
  }

  /** The text doesn't show it any more: it gives back what it holds and waits for nothing. */
  reset(): this {
    this.parent = null;
    this.width = 0;
    this.height = 0;
    return this;
  }

  /** Puts what takes room in the line on the list. */
  _addToLayout(out: InlineBox[]): void {
    if (!this.style.absolute) out.push(this);
  }

  /** Draws itself with its upper left corner at the given place. */
  renderSelfToGraphic(_graphic: Graphics, _x: number, _y: number): void {}
}

/** Texts may come from anywhere, so they reach nothing but what a class offers them by a setter. */
function hasSetter(element: HtmlElement, name: string): boolean {
  for (let type = Object.getPrototypeOf(element); type !== Object.prototype; type = Object.getPrototypeOf(type)) {
    const property = Object.getOwnPropertyDescriptor(type, name);
    if (property) return property.set !== undefined;
  }
  return false;
}
