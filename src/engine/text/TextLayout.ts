/** How a run of text looks. Never changed in place: a new look is a new object. */
export interface TextStyle {
  /** A font name, or several in the order of preference. */
  readonly font: string;
  readonly size: number;
  /** Thickness as fonts count it: 500 is plain, 700 bold, 800 for headings. */
  readonly weight: number;
  readonly italic: boolean;
  readonly underline: boolean;
  readonly color: string;
  /** Pixels of outline around the letters; 0 for none. */
  readonly stroke: number;
  readonly strokeColor: string;
  /** Pixels added after each letter. */
  readonly letterSpacing: number;
}

/** A piece of text on one line, placed at its baseline. */
export interface TextRun {
  readonly text: string;
  readonly style: TextStyle;
  x: number;
  baseline: number;
  readonly width: number;
}

/**
 * Measured and placed text, ready to be drawn by `drawText`. A layout never changes; a changed text has another
 * one. Width and height are those of the lines: outlines and slanted letters reach beyond (see `inkBounds`).
 */
export interface TextLayout {
  readonly runs: readonly TextRun[];
  readonly width: number;
  readonly height: number;
}
