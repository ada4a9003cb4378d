import type { TextStyle } from './TextLayout.ts';

/** The look of texts that nobody styled. */
export const textDefaults = {
  font: "'Noto Sans SC Variable', 'Noto Sans SC', 'Microsoft YaHei', 'PingFang SC', sans-serif",
  size: 22,
};

export const plainWeight = 500;
export const boldWeight = 700;

/** The style as canvases and style sheets write it. */
export function cssFont({ font, size, weight, italic }: TextStyle): string {
  return `${italic ? 'italic ' : ''}${weight} ${size}px ${font}`;
}
