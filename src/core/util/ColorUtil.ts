import { HtmlUtil } from './HtmlUtil.ts';
import { qualityOnPicture, qualityText, textColor } from './palette.ts';

const [white, green, blue, purple, orange, red, gold] = qualityText;

/** Colours for labels and markup. */
export class ColorUtil {
  static readonly WHITE = textColor.onNightStrong;
  static readonly BLACK = textColor.onPaperStrong;
  static readonly GRAY = white;
  static readonly RED = red;
  static readonly GREEN = green;
  static readonly ORANGE = orange;
  static readonly PURPLE = purple;
  static readonly GOLD = gold;
  static readonly GOLD_COLOR = textColor.gold;

  static readonly FONT_NORAML = textColor.onPaper;
  static readonly FONT_NORAML_2 = textColor.onPaperQuiet;
  static readonly FONT_WHITE = textColor.onNightStrong;
  static readonly FONT_WHITE2 = textColor.onNight;
  static readonly FONT_GREEN = green;
  static readonly FONT_GREEN_2 = green;
  static readonly FONT_RED = red;
  static readonly FONT_RED_ITEM = textColor.badOnNight;
  static readonly FONT_ORANGE = orange;
  static readonly FONT_BLUE = blue;
  static readonly FONT_PURPLE = purple;
  static readonly FONT_TITLE_SMALL = textColor.onPaperStrong;
  static readonly TOTAL_GREEN = textColor.goodOnNight;
  static readonly TOTAL_YELLOW = textColor.gold;

  static readonly BUTTON_YELLOW = textColor.labelYellow;
  static readonly BUTTON_BLUE = textColor.labelBlue;
  static readonly BUTTON_RED = textColor.labelRed;
  /** Tabs: normal, under the pointer, chosen. */
  static readonly TAB_BLUE = [textColor.tabOff, textColor.tabOff, textColor.tabOn].join();
  static readonly STORKE_TAB_BLUE = [textColor.stroke, textColor.stroke, textColor.gold].join();

  // Qualities: the `color` of items and heroes, and the places in the two lists.
  static readonly QUALITY_GREEN = 1;
  static readonly QUALITY_BLUE = 2;
  static readonly QUALITY_PURPLE = 3;
  static readonly QUALITY_ORANGE = 4;
  static readonly QUALITY_RED = 5;
  static readonly QUALITY_GOLD = 6;
  static readonly COLOR_VALUES: readonly string[] = qualityText;
  static readonly COLOR_NAMES: readonly string[] = ['白色', '绿色', '蓝色', '紫色', '橙色', '红色', '金色'];

  static GetColorHtml(value: string | number, color: string, size = 0): string {
    return `<font color='${color}'${size > 0 ? ` size='${size}'` : ''}>${value}</font>`;
  }

  /** `GetColorHtml` with the size in pixels. */
  static GetColorHtmlFontSize(value: string | number, color: string, size = 0): string {
    if (size <= 0) return ColorUtil.GetColorHtml(value, color);
    return `<span style='font-size:${size}px;color:${color}'>${value}</span>`;
  }

  /** One line of an attribute list: the name, and its value in a colour. */
  static AttrInnerHTML(name: string, value: string | number, color = '#7fc4ff'): string {
    return `${name}：${ColorUtil.GetColorHtml(value, color)}<br/>`;
  }

  static GetQualityToColor(quality = 1): string {
    return ColorUtil.COLOR_VALUES[quality] ?? ColorUtil.GOLD;
  }

  /** For words on pictures and cards. */
  static qualityOnPicture(quality = 1): string {
    return qualityOnPicture[quality] ?? qualityOnPicture[ColorUtil.QUALITY_GOLD];
  }

  /** Markup in colours for paper and night alike, lightened for a dark ground. */
  static lighten(markup: string): string {
    return qualityText.reduce((text, color, quality) => text.replaceAll(color, qualityOnPicture[quality]), markup);
  }

  static GetQualityToColorHtml(value: string | number, quality = 1, size = 0): string {
    return ColorUtil.GetColorHtml(value, ColorUtil.GetQualityToColor(quality), size);
  }

  /** Colours the numbers, percentages and 【names】 of a description; what has a colour of its own keeps it. */
  static ReplaceAttrHtml(text: string, isSpaced = false, color: string = ColorUtil.FONT_GREEN_2): string {
    const space = isSpaced ? HtmlUtil.Space() : '';
    const parts = /<(font|span)\b.*?<\/\1>|<\/?[a-z][^<>]*>|\d+%|\d+|【[^【】]*】/gi;
    return text?.replace(parts, (part) =>
      part.startsWith('<') ? part : space + ColorUtil.GetColorHtml(part, color) + space,
    );
  }
}
