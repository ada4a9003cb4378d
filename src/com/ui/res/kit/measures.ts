/** Margins that pictures keep when they are stretched: top, right, bottom, left. */
export const grids = {
  panel: '30,30,30,30',
  /** Its lower edge dissolves. */
  sheet: '12,12,64,12',
  night: '15,15,15,15',
  row: '22,22,22,22',
  veil: '4,4,4,4',
  corners: '37,37,37,37',
  /** Of a frame so low that they meet at its sides. */
  lowCorners: '31,37,31,37',
  /** Of a card that is higher than the usual one: its sun stays round. */
  card: '200,40,60,40',
  button: '20,30,20,30',
  tab: '16,24,16,24',
  bar: '0,12,0,12',
  band: '280,0,10,0',
  /** Bars at the top of the screen: on phones with a notch they go on up to the edge. */
  topBar: '2,0,80,0',
  popup: '100,70,60,70',
  wings: '0,40,0,40',
  section: '0,76,0,76',
  /** Only the clear sky above the hills grows. */
  hills: '0,0,339,0',
  peaks: '0,0,329,0',
  bubble: '20,24,30,44',
  speech: '40,24,14,14',
  namePlate: '10,18,10,18',
} as const;

/** The place of what is as large as its parent, whatever that is. */
export const fill = { left: 0, right: 0, top: 0, bottom: 0 } as const;

/** How far from the lower edge of the screen things end that stand above the main tabs. */
export const aboveTabs = 126;

/** How high screens are drawn. Most windows are higher. */
const drawnHeight = 1280;

/**
 * The place of something that lies `top` from the upper edge in the lowest window. In higher ones it sinks by this share
 * of what they have more, so that the parts of a screen without a list leave the same room between them.
 */
export const sinking = (top: number, share: number, parentHeight = drawnHeight) => ({
  top: top - Math.round(share * parentHeight),
  topShare: share,
});

/** The same for something that reaches down to `end`: it grows by what its lower edge sinks more than the upper one. */
export const stretching = (top: number, share: number, end: number, endShare: number, parentHeight = drawnHeight) => ({
  ...sinking(top, share, parentHeight),
  bottom: parentHeight - end - Math.round((1 - endShare) * parentHeight),
  bottomShare: 1 - endShare,
});

/** Where draws are skipped: on their result and on the pages of their heroes, so that no tap comes too late. */
export const skipPlace = { right: 24, bottom: 26 } as const;
