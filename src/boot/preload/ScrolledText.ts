import { Box } from '#engine/ui/Box';
import { Image } from '#engine/ui/Image';
import { Panel } from '#engine/ui/Panel';
import type { RichText } from '#engine/ui/RichText';
import { add, addHtml } from './add.ts';
import { plainToHtml } from './plainToHtml.ts';

/** A long text on a dark ground, to be scrolled. */
export class ScrolledText extends Box {
  private readonly panel: Panel;
  private readonly content: RichText;

  constructor(width: number, height: number) {
    super();
    this.size(width, height);
    add(this, new Image('common2/content_bg.png'), { left: 0, right: 0, top: 0, bottom: 0, sizeGrid: '15,15,15,15' });
    this.panel = add(this, new Panel(), { x: 16, y: 12, width: width - 32, height: height - 24 });
    this.content = addHtml(this.panel, { x: 5, y: 5, width: width - 44, leading: 12 });
  }

  set text(value: string) {
    this.content.innerHTML = plainToHtml(value);
    this.panel.refresh();
    this.panel.scrollTo(0, 0);
  }
}
