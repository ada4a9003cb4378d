import { type TextStyle, type TextStyleName, textColor, textStyles } from '#core/util/palette';
import { Label as PlainLabel, RichText as PlainRichText } from '#scene/markup';

type Styled<Props> = Omit<Props, 'color'> & {
  /**
   * One of the six sizes of the type scale, with its weight and a colour for paper and rows; a title's is for its plaque.
   * `night` is for night panels and `picture` for pictures, or another one with a `color` such as "onNight".
   */
  style?: TextStyleName;
  /** Another colour than the style's, by its name in the palette where it has one. */
  color?: keyof typeof textColor | `#${string}`;
};

/** The values that give a control the look of a text style. */
export function valuesOf(name: TextStyleName) {
  const { size, weight, color, spacing = 0, stroke = '', strokeWidth = 0 }: TextStyle = textStyles[name];
  const outline = stroke ? { stroke: strokeWidth, strokeColor: stroke } : {};
  return { fontSize: size, weight, color, ...(spacing ? { letterSpacing: spacing } : {}), ...outline };
}

function styled<Props>({ style = 'body', color, ...attributes }: Styled<Props>) {
  const ownColor = color ? { color: (textColor as Record<string, string>)[color] ?? color } : {};
  return { ...valuesOf(style), ...ownColor, ...attributes };
}

/** For texts whose screen makes room for them: code reads how high they are, and places what stands below. */
export const growing = { maxHeight: null } as const;

export const Label = (attributes: Styled<Parameters<typeof PlainLabel>[0]>) => <PlainLabel {...styled(attributes)} />;

/** A label for marked-up text; code styles it further. */
export const RichText = (attributes: Styled<Parameters<typeof PlainRichText>[0]>) => (
  <PlainRichText {...styled(attributes)} />
);
