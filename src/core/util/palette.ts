/** Text colours by the surface they lie on; `label` and `tab` colours lie on buttons and tabs. */
export const textColor = {
  onPaper: '#6d4638',
  onPaperStrong: '#4a2a1e',
  onPaperQuiet: '#7a5d47',
  onNight: '#e0edfb',
  onNightStrong: '#fff6e3',
  onNightQuiet: '#93a5b5',
  gold: '#ffe3a0', // titles, and figures on night
  marked: '#edc76d', // what stands out among words on night
  yellow: '#ffe27a', // figures and names on pictures
  number: '#97480f', // power, prices and places on paper
  good: '#2f7d35',
  goodOnNight: '#8fe07a',
  bad: '#b52a18',
  badOnNight: '#ff7d66',
  labelYellow: '#5a3212',
  labelBlue: '#eef6ff',
  labelRed: '#fff0d6',
  tabOn: '#50361d',
  tabOff: '#d8cdb6',
  stroke: '#2b1a14', // around words on pictures
} as const;

/** The type scale: six sizes, and what a label of each kind looks like. `stroke` is for words on pictures only. */
export interface TextStyle {
  readonly size: number;
  readonly weight: number;
  readonly color: string;
  readonly spacing?: number;
  readonly stroke?: string;
  readonly strokeWidth?: number;
}

export const textStyles = {
  title: { size: 34, weight: 800, color: textColor.gold, spacing: 6 },
  name: { size: 28, weight: 800, color: textColor.onPaperStrong },
  heading: { size: 24, weight: 800, color: textColor.onPaperStrong },
  figure: { size: 24, weight: 800, color: textColor.number },
  strong: { size: 22, weight: 700, color: textColor.onPaperStrong },
  body: { size: 20, weight: 500, color: textColor.onPaper },
  note: { size: 18, weight: 500, color: textColor.onPaperQuiet },
  night: { size: 20, weight: 500, color: textColor.onNight },
  picture: { size: 20, weight: 700, color: textColor.onNightStrong, stroke: textColor.stroke, strokeWidth: 3 },
} as const satisfies Record<string, TextStyle>;

export type TextStyleName = keyof typeof textStyles;

/**
 * Texts in the colour of an item's or hero's quality, white to gold. They have the same contrast on paper and on night
 * panels, for texts whose ground the code doesn't know; set them bold.
 */
export const qualityText = ['#827a6a', '#358c38', '#2e7fc5', '#a15cd0', '#c25f0f', '#d94936', '#a27200'] as const;

/** The colours of the qualities for words on pictures, where only light ones can be read. */
export const qualityOnPicture = ['#e9e4d8', '#87dd7d', '#79c4f7', '#d39bf5', '#ffb054', '#ff7f6a', '#ffe066'] as const;
