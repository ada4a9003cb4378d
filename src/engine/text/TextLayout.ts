/** How a run of text looks. */
export interface TextStyle {
  font: string;
  size: number;
  color: string;
  bold: boolean;
  italic: boolean;
  underline: boolean;
  stroke: number;
  strokeColor: string;
}

/** A piece of text on one line, placed at its baseline. */
export interface TextRun {
  text: string;
  style: TextStyle;
  x: number;
  baseline: number;
  width: number;
}

/** Measured and placed text, ready to be drawn. Measuring and drawing use the same one, so they agree. */
export interface TextLayout {
  runs: TextRun[];
  width: number;
  height: number;
}
