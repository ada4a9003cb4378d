import { ColorUtil } from '#core/util/ColorUtil';
import type { Align } from '#engine/text/flowText';
import type { RichText } from '#engine/ui/RichText';

/** The client's conventions for rich texts, to be set before the text. */
export class UIHTMLDiv {
  /** Bold, with so much room between the lines; an outline only where it gets a colour. */
  static SetUIHTMLDiv(
    htmlDiv: RichText,
    fontSize = 20,
    color: string | null = ColorUtil.FONT_NORAML,
    leading = 8,
    align: Align | '' = 'left',
    // Every text has the same font; many screens name it all the same.
    _font?: string | null,
    strokeColor = '',
  ): void {
    htmlDiv.fontSize = fontSize;
    htmlDiv.color = color || ColorUtil.FONT_NORAML;
    htmlDiv.leading = leading;
    if (align) htmlDiv.align = align;
    htmlDiv.lineHeight = fontSize + leading;
    htmlDiv.bold = true;
    if (strokeColor) UIHTMLDiv.setStroker(htmlDiv, 1, strokeColor);
  }

  static setStroker(htmlDiv: RichText, stroke: number, strokeColor = ''): void {
    htmlDiv.stroke = stroke;
    if (strokeColor) htmlDiv.strokeColor = strokeColor;
  }

  static setAlignCenter(htmlDiv: RichText | null): void {
    if (!htmlDiv) return;
    htmlDiv.wordWrap = true;
    htmlDiv.align = 'center';
  }

  /** Centres the text that stands there now. */
  static setValignMiddle(htmlDiv: RichText | null): void {
    if (htmlDiv) htmlDiv.padding = [(htmlDiv.height - htmlDiv.contextHeight) / 2, 0, 0, 0];
  }

  static setBold(htmlDiv: RichText, bold = true): void {
    htmlDiv.bold = bold;
  }
}
