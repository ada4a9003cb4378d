/** Pictures, texts and boxes in the client's look, short enough to write whole screens with. */
import { type TextStyle, textColor, textStyles } from '#core/util/palette';
import { grids } from '#demo/art/palette';
import type { Sprite } from '#engine/display/Sprite';
import type { TextControl } from '#engine/text/TextControl';
import { Box } from '#engine/ui/Box';
import { Button } from '#engine/ui/Button';
import { HBox } from '#engine/ui/HBox';
import { Image } from '#engine/ui/Image';
import { Label } from '#engine/ui/Label';
import { VBox } from '#engine/ui/VBox';

/** The width of a card's content. */
export const contentWidth = 612;
const edge = 32;
export const cardWidth = contentWidth + 2 * edge;

export type TextKind = keyof typeof textStyles;

export function text(kind: TextKind, content: string): Label {
  return styled(kind, new Label(content));
}

export function styled<Control extends TextControl>(kind: TextKind, control: Control): Control {
  const { size, weight, color, spacing = 0, stroke = color, strokeWidth = 0 }: TextStyle = textStyles[kind];
  control.fontSize = size;
  control.weight = weight;
  control.color = color;
  control.letterSpacing = spacing;
  control.strokeColor = stroke;
  control.stroke = strokeWidth;
  return control;
}

export function picture(skin: string, grid: readonly number[] = []): Image {
  const image = new Image(skin);
  image.sizeGrid = grid.join();
  return image;
}

const labelColors = { Yellow: textColor.labelYellow, Blue: textColor.labelBlue, Red: textColor.labelRed };

export function button(tone: keyof typeof labelColors, label: string, onClick: () => void): Button {
  const made = new Button(`common/btn${tone}.png`, label);
  made.stateNum = 3;
  made.labelColors = labelColors[tone];
  made.labelBold = true;
  made.on('click', null, onClick);
  return made;
}

export function row(gap: number, ...children: Sprite[]): HBox {
  const box = new HBox();
  box.gap = gap;
  box.align = 'center';
  box.addChildren(...children);
  return box;
}

export function column(gap: number, ...children: Sprite[]): VBox {
  const box = new VBox();
  box.gap = gap;
  box.addChildren(...children);
  return box;
}

/** Puts content on a stretched picture that is larger by a margin. */
export function framed(skin: string, grid: readonly number[], margin: number, content: Sprite): Box {
  const box = new Box();
  const ground = picture(skin, grid);
  box.size(content.width + 2 * margin, content.height + 2 * margin);
  box.addChildren(ground, content.pos(margin, margin));
  ground.size(box.width, box.height);
  return box;
}

/** A sheet of paper with a heading, as high as its content. */
export function card(title: string, ...children: Sprite[]): Box {
  const content = column(16, text('heading', title), ...children);
  content.width = contentWidth;
  return framed('common/sub_bg.png', grids.paperPanel, edge, content);
}
