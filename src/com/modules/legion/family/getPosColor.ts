import { ColorUtil } from '#core/util/ColorUtil';

const colors: Readonly<Record<number, string>> = {
  1: ColorUtil.FONT_ORANGE,
  2: ColorUtil.FONT_PURPLE,
  3: ColorUtil.FONT_BLUE,
};

/** The colour of a post that members hold in the national war, by its class. */
export const getPosColor = (postClass: number): string => colors[postClass] ?? ColorUtil.FONT_GREEN;
