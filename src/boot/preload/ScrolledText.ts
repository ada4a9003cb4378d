import { EventType } from '#engine/core/EventType';
import { Box } from '#engine/ui/Box';
import { Image } from '#engine/ui/Image';
import { Panel } from '#engine/ui/Panel';
import type { RichText } from '#engine/ui/RichText';
import { add, addHtml } from './add.ts';
import { plainToHtml } from './plainToHtml.ts';

const ownWidth = 646;
const leading = 12;
const edge = 5;
/** How many letters a part has at least. */
const shortestPart = 300;

/**
 * A long text on a dark ground, to be scrolled. Agreements have ten thousand letters: only the parts in sight are drawn,
 * or weak phones would run out of memory.
 */
export class ScrolledText extends Box {
  private readonly panel: Panel;
  private parts: readonly RichText[] = [];

  constructor(height: number) {
    super();
    this.size(ownWidth, height);
    add(this, new Image('common2/content_bg.png'), { left: 0, right: 0, top: 0, bottom: 0, sizeGrid: '15,15,15,15' });
    this.panel = add(this, new Panel(), { x: 16, y: 12, width: ownWidth - 32, height: height - 24 });
    this.panel.vScrollBar.on(EventType.CHANGE, this, this.showPartsInSight);
  }

  set text(value: string) {
    const { panel } = this;
    panel.destroyChildren();
    let y = edge;
    this.parts = partsOf(plainToHtml(value)).map((html) => {
      const part = addHtml(panel, { x: edge, y, width: panel.width - 2 * edge, leading, innerHTML: html });
      y += part.height + leading;
      return part;
    });
    // Holds the place of those that are out of sight.
    add(panel, new Box(), { width: 1, height: y, mouseEnabled: false });
    panel.scrollTo(0, 0);
    this.showPartsInSight();
  }

  private showPartsInSight(): void {
    const { value } = this.panel.vScrollBar;
    for (const part of this.parts) part.visible = part.y + part.height > value && part.y < value + this.height;
  }
}

/** Cuts between lines, where no markup goes on from one to the next. */
function partsOf(html: string): string[] {
  const parts: string[] = [];
  let part: string[] = [];
  for (const line of html.split(/<br\s*\/?>/)) {
    part.push(line);
    const text = part.join('<br/>');
    if (line === '' || text.length < shortestPart || hasOpenTag(text)) continue;
    parts.push(text);
    part = [];
  }
  return part.length > 0 ? [...parts, part.join('<br/>')] : parts;
}

const hasOpenTag = (html: string) =>
  (html.match(/<(font|span|b|i|u|a|p|div)\b/gi)?.length ?? 0) > (html.match(/<\/\w+>/g)?.length ?? 0);
