import type { RichText } from '#engine/ui/RichText';

/**
 * Narrows a text as far as it goes without another line. Its lines are then about equally long, and no single character
 * is left in the last one.
 */
export function evenLines(text: RichText): void {
  const { contextHeight } = text;
  const step = text.fontSize / 2;
  while (text.width > step && text.contextHeight === contextHeight) text.width -= step;
  text.width += step;
}
