import { host } from '#engine/platform/host';
import { UrlConfig } from '../UrlConfig.ts';

/** Pieces of the markup that rich texts show. */
export class HtmlUtil {
  /** Names, notices and comments that players typed: joined into markup, they must stay plain text. */
  static escape(text: string): string {
    return text.replace(/[&<>"']/g, (letter) => `&#${letter.charCodeAt(0)};`);
  }

  /** `escape` for texts that may colour themselves. */
  static onlyColors(text: string): string {
    const colored = /(<font color=(?:'#[\da-f]{3,8}'|"#[\da-f]{3,8}")>)(.*?)(<\/font>)/i;
    // The tags have the odd places.
    const parts = text.split(colored);
    return parts.map((part, place) => (place % 2 === 1 ? part : HtmlUtil.escape(part))).join('');
  }

  /** Installed apps draw a space twice as wide. */
  static Space(count = 1): string {
    return '&nbsp;'.repeat(host.native ? Math.ceil(count / 2) : count);
  }

  static font(content: string | number, color?: string): string {
    return color ? `<font color='${color}'>${content}</font>` : String(content);
  }

  static fontBr(content: string | number, color?: string): string {
    return `${HtmlUtil.font(content, color)}\n`;
  }

  /** A line with a name and its value. */
  static wapper(name: string, value: string | number, nameColor = '#ffffff', color = '#ffffff', lead = ''): string {
    return HtmlUtil.font(name, nameColor) + HtmlUtil.fontBr(lead + value, color);
  }

  /** `wapper` for tips, where a value may stand alone. */
  static tipwapper(name: string, value: string | number, nameColor = '#ffffff', color = '#ffffff'): string {
    return name ? HtmlUtil.wapper(name, value, nameColor, color, '      ') : HtmlUtil.fontBr(value, color);
  }

  static br(content = ''): string {
    return content ? `<br/>${content}<br/>` : '<br/>';
  }

  /** A click on the content raises the label's link event with the parameters. */
  static link(content: string, parameters = ''): string {
    return `<a href='event:${parameters}'>${content}</a>`;
  }

  static GetHtmlImg(url: string, width = 0, height = 0): string {
    const size = width > 0 && height > 0 ? ` width='${width}' height='${height}'` : '';
    return `<img src='${url}'${size}></img>`;
  }

  /** The title that a player's power has earned him, as it stands in a line; nothing for the lowest ones. */
  static getPrefixHtml(prefix: number): string {
    const url = UrlConfig.getPrefixUrl(prefix);
    return url && `<html_prefix src='${url}' width='65' height='30'></html_prefix>`;
  }

  /** The text without its tags. */
  static filterHtml(text: string): string {
    return text.replace(/<\/?[^<>]+>/g, '');
  }

  /** The text without every run from a "<" to the next ">" on its line. */
  static ReplaceHtml(text: string): string {
    return text.replace(/<.*?>/g, '');
  }

  /** The text without the signs that tags are made of. */
  static ReplaceSpHtml(text: string): string {
    return text.replace(/[<>]/g, '');
  }

  static replacBr(text: string | undefined): string {
    return text?.replace('<br>', '<br/>') ?? '';
  }
}
