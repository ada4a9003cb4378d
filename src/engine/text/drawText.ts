import { Rectangle } from '../geom/Rectangle.ts';
import { cssFont } from './fonts.ts';
import { letterEnd } from './letters.ts';
import { type MeasureLetter, textMeasurer } from './measure.ts';
import type { TextLayout, TextRun } from './TextLayout.ts';

export type TextContext = CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D;

/** Draws a layout with its upper left corner at the context's origin. Every text on the screen comes from here. */
export function drawText(context: TextContext, layout: TextLayout): void {
  prepare(context);
  // All outlines first: one run's outline must not lie on the letters of its neighbour.
  for (const run of layout.runs) if (run.style.stroke > 0) drawStroke(context, run);
  for (const run of layout.runs) drawLetters(context, run);
}

/** Measures letters as `drawText` draws them. */
export function measureOn(context: TextContext): MeasureLetter {
  prepare(context);
  return (letter, style) => {
    context.font = cssFont(style);
    return context.measureText(letter).width;
  };
}

function prepare(context: TextContext): void {
  context.textBaseline = 'alphabetic';
  context.textAlign = 'left';
  context.lineJoin = 'round';
  // Widths are added up letter by letter, so letters must not move closer to certain neighbours.
  context.fontKerning = 'none';
}

/** What the layout covers when drawn, outlines and overhanging letters included. */
export function inkBounds(layout: TextLayout): Rectangle {
  let [left, top, right, bottom] = [0, 0, layout.width, layout.height];
  for (const { x, baseline, width, style } of layout.runs) {
    const margin = style.stroke + (style.italic ? style.size / 4 : 1);
    left = Math.min(left, x - margin);
    right = Math.max(right, x + width + margin);
    top = Math.min(top, baseline - style.size - style.stroke);
    bottom = Math.max(bottom, baseline + style.size * 0.3 + style.stroke);
  }
  return new Rectangle(left, top, right - left, bottom - top);
}

function drawStroke(context: TextContext, run: TextRun): void {
  const { style } = run;
  context.font = cssFont(style);
  context.strokeStyle = style.strokeColor;
  // The line runs along the edge of the letters, so its inner half is hidden under them.
  context.lineWidth = style.stroke * 2;
  eachPart(run, (text, x) => context.strokeText(text, x, run.baseline));
}

function drawLetters(context: TextContext, run: TextRun): void {
  const { style, x, baseline, width } = run;
  context.font = cssFont(style);
  context.fillStyle = style.color;
  eachPart(run, (text, at) => context.fillText(text, at, baseline));
  if (!style.underline) return;
  const thickness = Math.max(1, Math.round(style.size / 16));
  context.fillRect(x, Math.round(baseline + style.size * 0.14), width, thickness);
}

/**
 * Draws a run in as many parts as it takes for every letter to stand where it was measured: browsers can't all
 * space letters, and they push neighbouring Chinese marks together.
 */
function eachPart({ text, style, x }: TextRun, draw: (part: string, x: number) => void): void {
  let from = 0;
  let at = x;
  for (let start = 0; start < text.length; ) {
    const end = letterEnd(text, start);
    const isCut = style.letterSpacing !== 0 || (isWideMark(text, end - 1) && isWideMark(text, end));
    if (isCut || end === text.length) {
      const part = text.slice(from, end);
      draw(part, at);
      if (end < text.length) at += textMeasurer.width(part, style);
      from = end;
    }
    start = end;
  }
}

function isWideMark(text: string, index: number): boolean {
  const code = text.charCodeAt(index);
  if (code < 0x3000) return code === 0xb7 || (code >= 0x2018 && code <= 0x201f);
  return code <= 0x301f || (code >= 0xff01 && code <= 0xff5e);
}
