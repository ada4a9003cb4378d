import { EventType } from '../core/EventType.ts';
import { entryOf } from '../core/entryOf.ts';
import type { StageEvent } from '../core/StageEvent.ts';
import { Point } from '../geom/Point.ts';
import type { Flow, FlowPiece, InlineBox } from '../text/flowText.ts';
import type { HtmlElement, HtmlParent } from '../text/HtmlElement.ts';
import { htmlElements } from '../text/htmlElements.ts';
import { type HtmlPart, type Look, parseHtml } from '../text/parseHtml.ts';
import { TextControl } from '../text/TextControl.ts';
import type { TextStyle } from '../text/TextLayout.ts';

/**
 * Text with markup: runs of other looks, links, pictures and registered elements. A click on a link raises
 * `EventType.LINK` with the whole target; clicks beside the links go on to the parent. Given a height, it gets smaller
 * letters where it is too long.
 */
export class RichText extends TextControl implements HtmlParent {
  private html = '';
  private parts: readonly HtmlPart[] = [];
  /** The elements of the parts that have one, in their order. */
  private elements: readonly HtmlElement[] = [];

  constructor() {
    super();
    this.wordWrap = true;
  }

  get innerHTML(): string {
    return this.html;
  }

  set innerHTML(value: string) {
    // Tables and messages may lack the text that their type promises.
    const html = String(value ?? '');
    // Late answers write into screens that have gone; a text that is gone must not take hold of pictures again.
    if (html === this.html || this.destroyed) return;
    this.html = html;
    for (const element of this.elements) element.reset();
    this.parts = parseHtml(html, htmlElements.has);
    this.elements = this.createElements();
    this.listenForLinks();
    this.textChanged();
  }

  /** The base look, on which the markup builds. Its fields are the control's own. */
  get style(): this {
    return this;
  }

  /** Size of the text as it is laid out, padding left aside. */
  get contextWidth(): number {
    return this.textWidth;
  }

  get contextHeight(): number {
    return this.textHeight;
  }

  override destroy(destroyChild = true): void {
    for (const element of this.elements) element.reset();
    super.destroy(destroyChild);
  }

  // ---- layout ----

  protected pieces(): readonly FlowPiece[] {
    const pieces: FlowPiece[] = [];
    const styleOf = stylesOn(this.textStyle);
    let nextElement = 0;
    for (const { text, look, link, element } of this.parts) {
      const style = styleOf(look);
      if (element) {
        const boxes: InlineBox[] = [];
        this.elements[nextElement++]._addToLayout(boxes);
        for (const box of boxes) pieces.push({ text, style, link, box });
      } else pieces.push({ text, style, link });
    }
    return pieces;
  }

  protected override createLayout(): Flow {
    const flow = super.createLayout();
    // A picture may be higher than its only line. Smaller letters beside it would help nobody.
    return flow.lineCount > 1 ? this.fitted(flow, null, this.roomDown) : flow;
  }

  layoutLater(): void {
    this.textChanged();
  }

  repaint(): void {
    this.callLater(this.paint);
  }

  protected override dropLayout(): void {
    super.dropLayout();
    const showsElements = this.graphics.commands.length > 1;
    if (showsElements || this.elements.length > 0) this.repaint();
  }

  private createElements(): HtmlElement[] {
    const elements: HtmlElement[] = [];
    for (const { element: tag } of this.parts) {
      if (!tag) continue;
      const element = htmlElements.create(tag.name);
      element.setAttributes(tag.attributes);
      // Only now: a picture that was there at once has nothing to lay out anew.
      element.parent = this;
      elements.push(element);
    }
    return elements;
  }

  /** Draws the elements over the text. Not left to the next drawing: hidden texts too must hold their pictures. */
  private paint(): void {
    const { graphics, textX, textY } = this;
    graphics.clear();
    graphics.add(this.textCommand);
    for (const { box, x, y } of this.layout.boxes) {
      (box as HtmlElement).renderSelfToGraphic(graphics, textX + x, textY + y);
    }
    for (const element of this.elements) {
      if (element.style.absolute) element.renderSelfToGraphic(graphics, textX, textY);
    }
  }

  // ---- links ----

  private listenForLinks(): void {
    if (this.parts.some((part) => part.link !== undefined)) this.on(EventType.CLICK, this, this.onClick);
    else this.off(EventType.CLICK, this, this.onClick);
  }

  private onClick(event: StageEvent): void {
    const { x, y } = this.globalToLocal(new Point(event.stageX, event.stageY));
    const link = this.linkAt(x - this.textX, y - this.textY);
    if (link === null) return;
    event.stopPropagation();
    this.event(EventType.LINK, link);
  }

  /**
   * The link at a place. In a text of one line it can be tapped as high as the control is: its padding makes room for
   * thumbs.
   */
  private linkAt(x: number, y: number): string | null {
    const { links, lineCount } = this.layout;
    const area = links.find(
      (link) =>
        x >= link.x && x < link.x + link.width && (lineCount === 1 || (y >= link.y && y < link.y + link.height)),
    );
    return area?.link ?? null;
  }
}

/** The base look with what markup changes of it; runs of one look share one style. */
function stylesOn(base: TextStyle): (look: Look) => TextStyle {
  const styles = new Map<Look, TextStyle>();
  return (look) => entryOf(styles, look, () => ({ ...base, ...look }));
}
