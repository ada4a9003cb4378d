import { canBreakBetween, isBlank, letterEnd, wideBlank } from './letters.ts';
import { textMeasurer } from './measure.ts';
import type { TextLayout, TextRun, TextStyle } from './TextLayout.ts';

/** Something that is no text but stands in a line like a letter. */
export interface InlineBox {
  readonly width: number;
  readonly height: number;
}

/** Text of one look, in which "\n" ends a line, or a box. */
export interface FlowPiece {
  readonly text: string;
  readonly style: TextStyle;
  readonly box?: InlineBox;
  /** Where a click on it leads. */
  readonly link?: string;
}

export type Align = 'left' | 'center' | 'right';

interface FlowOptions {
  /** The room across; null takes as much as the longest line needs. */
  width: number | null;
  wrap: boolean;
  align: Align;
  /** Room between two lines; without effect beside a line height, which holds it already. */
  leading: number;
  /** Height of a line of the base size; 0 for the font's own. */
  lineHeight: number;
  /** The size that the line height is meant for. */
  baseSize: number;
}

interface PlacedBox {
  readonly box: InlineBox;
  readonly x: number;
  readonly y: number;
}

/** Where a link can be clicked: one area for each line and look that it runs through. */
interface LinkArea {
  readonly link: string;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

/** Pieces placed in lines: text to draw, boxes, and links. */
export interface Flow extends TextLayout {
  readonly runs: TextRun[];
  readonly boxes: PlacedBox[];
  readonly links: LinkArea[];
  readonly lineCount: number;
}

/** What a line or word holds of one piece. */
interface Part {
  readonly piece: FlowPiece;
  readonly start: number;
  end: number;
  width: number;
}

/** A stretch of parts. Blanks at its end may stick out of the line. */
interface Stretch {
  parts: Part[];
  width: number;
  widthWithoutBlanks: number;
}

const boxCode = 0xfffc;
const newStretch = (): Stretch => ({ parts: [], width: 0, widthWithoutBlanks: 0 });

/** How much of the letters' height lies above and below their middle, as a share of the font size. */
const baselineBelowMiddle = 0.38;
const naturalLineHeight = 1.2;

/** A last line that takes no more than this share of the room looks lost. */
const lostShare = 0.3;
const narrowestShare = 0.55;
const pauses = '，。！？；：、';

/** Breaks the pieces into lines and places everything that they hold. */
export function flowText(pieces: readonly FlowPiece[], options: FlowOptions): Flow {
  const room = options.wrap && options.width !== null ? options.width : Number.POSITIVE_INFINITY;
  const lines = linesOf(pieces, room);
  const isLost = room < Number.POSITIVE_INFINITY && lines.length > 1 && lines.at(-1)!.width <= lostShare * room;
  return placeLines(isLost ? evened(lines, pieces, options) : lines, options);
}

function linesOf(pieces: readonly FlowPiece[], room: number): readonly Stretch[] {
  const lines = new LineBreaker(room);
  for (const piece of pieces) lines.add(piece);
  return lines.finish();
}

/**
 * Lets a last line with a letter or two get some more from those above it, best of all up to a pause. Texts that don't stand
 * in the middle break before their room is used up only there, and if they have two lines.
 */
function evened(
  lines: readonly Stretch[],
  pieces: readonly FlowPiece[],
  { width, baseSize, align }: FlowOptions,
): readonly Stretch[] {
  const room = width!;
  const isCentred = align === 'center';
  if (!isCentred && lines.length > 2) return lines;
  let even = lines;
  for (let narrower = room - baseSize; narrower > narrowestShare * room; narrower -= baseSize) {
    const tried = linesOf(pieces, narrower);
    if (tried.length > lines.length) break;
    if (endsWithPause(tried[0])) return tried;
    if (isCentred) even = tried;
  }
  return even;
}

function endsWithPause({ parts }: Stretch): boolean {
  const last = parts.at(-1);
  return last !== undefined && last.end > 0 && pauses.includes(last.piece.text.charAt(last.end - 1));
}

/**
 * Fills lines word by word. A word is what may not be torn apart: a Chinese character with the marks after it, a
 * Latin word, a number with its sign. It may run through several pieces. Wide blanks part the entries of a list, such as
 * attributes: one that has only just begun where the line is full goes on whole in the next.
 */
class LineBreaker {
  private readonly room: number;
  private readonly lines: Stretch[] = [];
  /** Without its last entry. */
  private line = newStretch();
  private entry = newStretch();
  private word = newStretch();
  /** First character of the letter before; 0 at the start of a line. */
  private before = 0;

  constructor(room: number) {
    this.room = room;
  }

  add(piece: FlowPiece): void {
    if (piece.box) this.addLetter(piece, 0, 0, piece.box.width, boxCode);
    else this.addText(piece);
  }

  /** A break at the very end opens no further line. */
  finish(): readonly Stretch[] {
    this.endWord();
    this.endEntry();
    if (this.line.parts.length > 0) this.endLine();
    return this.lines;
  }

  private addText(piece: FlowPiece): void {
    const { text, style } = piece;
    const font = textMeasurer.font(style);
    for (let start = 0; start < text.length; ) {
      const code = text.charCodeAt(start);
      const end = letterEnd(text, start);
      if (code === 0x0a) this.endLine();
      else this.addLetter(piece, start, end, font.of(text, start, end) + style.letterSpacing, code);
      start = end;
    }
  }

  private endLine(): void {
    this.endWord();
    this.endEntry();
    const { line } = this;
    line.width = Math.min(line.width, Math.max(line.widthWithoutBlanks, this.room));
    this.lines.push(line);
    this.line = newStretch();
    this.before = 0;
  }

  private addLetter(piece: FlowPiece, start: number, end: number, width: number, code: number): void {
    if (this.before !== 0 && canBreakBetween(this.before, code)) {
      this.endWord();
      if (this.before === wideBlank) this.endEntry();
    }
    this.before = code;
    addPart(this.word, piece, start, end, width, isBlank(code));
  }

  private endWord(): void {
    const { word } = this;
    if (word.parts.length === 0) return;
    while (this.isFullFor(word)) this.wrap();
    if (word.widthWithoutBlanks > this.room) {
      this.endEntry();
      this.tearWord(word);
    } else {
      append(this.entry, word);
    }
    this.word = newStretch();
  }

  private endEntry(): void {
    if (this.entry.parts.length === 0) return;
    append(this.line, this.entry);
    this.entry = newStretch();
  }

  private isFullFor({ widthWithoutBlanks }: Stretch): boolean {
    const width = this.line.width + this.entry.width;
    return width > 0 && width + widthWithoutBlanks > this.room;
  }

  /** Begins a new line because the room is used up. */
  private wrap(): void {
    if (this.line.widthWithoutBlanks === 0 || this.entry.width > this.room / 2) this.endEntry();
    const { line } = this;
    // Blanks at its end need no room.
    line.parts.at(-1)!.width -= line.width - line.widthWithoutBlanks;
    line.width = line.widthWithoutBlanks;
    this.lines.push(line);
    this.line = newStretch();
  }

  /** A word longer than a whole line goes on wherever the line is full. */
  private tearWord(word: Stretch): void {
    for (const { piece, start, end, width } of word.parts) {
      if (piece.box) {
        this.addTorn(piece, start, end, width, false);
        continue;
      }
      const font = textMeasurer.font(piece.style);
      for (let from = start; from < end; ) {
        const to = letterEnd(piece.text, from);
        const letterWidth = font.of(piece.text, from, to) + piece.style.letterSpacing;
        this.addTorn(piece, from, to, letterWidth, isBlank(piece.text.charCodeAt(from)));
        from = to;
      }
    }
  }

  private addTorn(piece: FlowPiece, start: number, end: number, width: number, sticksOut: boolean): void {
    if (!sticksOut && this.line.width > 0 && this.line.width + width > this.room) this.wrap();
    addPart(this.line, piece, start, end, width, sticksOut);
  }
}

function addPart(to: Stretch, piece: FlowPiece, start: number, end: number, width: number, sticksOut: boolean): void {
  const last = to.parts.at(-1);
  if (last?.piece === piece && last.end === start) {
    last.end = end;
    last.width += width;
  } else {
    to.parts.push({ piece, start, end, width });
  }
  to.width += width;
  if (!sticksOut) to.widthWithoutBlanks = to.width;
}

function append(line: Stretch, word: Stretch): void {
  const before = line.width;
  for (const { piece, start, end, width } of word.parts) addPart(line, piece, start, end, width, false);
  line.widthWithoutBlanks = before + word.widthWithoutBlanks;
}

function placeLines(lines: readonly Stretch[], options: FlowOptions): Flow {
  const { align, leading, lineHeight } = options;
  const flow: PlacedFlow = { runs: [], boxes: [], links: [], lineCount: lines.length, width: 0, height: 0 };
  for (const line of lines) flow.width = Math.max(flow.width, line.width);
  const share = align === 'left' ? 0 : align === 'center' ? 0.5 : 1;
  const room = options.width ?? flow.width;
  const gap = lineHeight > 0 ? 0 : leading;
  let top = 0;
  for (const line of lines) {
    const height = heightOf(line, options);
    placeLine(flow, line, (room - line.width) * share, top, height);
    flow.height = top + height;
    top += height + gap;
  }
  return flow;
}

type PlacedFlow = { -readonly [Name in keyof Flow]: Flow[Name] };

/** Larger letters and boxes stretch their line; smaller ones leave it as it is. */
function heightOf(line: Stretch, { lineHeight, baseSize }: FlowOptions): number {
  const ofBase = lineHeight > 0 ? lineHeight : Math.round(baseSize * naturalLineHeight);
  let height = ofBase;
  for (const { piece } of line.parts) {
    height = Math.max(height, piece.box ? piece.box.height : ofBase + piece.style.size - baseSize);
  }
  return height;
}

function placeLine(flow: Flow, line: Stretch, left: number, top: number, height: number): void {
  const middle = top + height / 2;
  const largest = line.parts.reduce((size, { piece }) => (piece.box ? size : Math.max(size, piece.style.size)), 0);
  const baseline = middle + largest * baselineBelowMiddle;
  let x = left;
  for (const { piece, start, end, width } of line.parts) {
    const { box, text, style, link } = piece;
    if (box) flow.boxes.push({ box, x, y: middle - box.height / 2 });
    else flow.runs.push({ text: text.slice(start, end), style, x, baseline, width });
    if (link !== undefined) flow.links.push({ link, x, y: top, width, height });
    x += width;
  }
}
