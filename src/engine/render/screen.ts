/** What the parts of the renderer tell each other. */
export const screen = {
  /** Pixels of the canvas for each unit of the stage. */
  resolution: 1,
  /** Something has changed that no node reports: the next frame must be drawn. */
  isStale: true,
  /** A picture has gone while it may still be shown: what is to be drawn must be gathered anew. */
  lostPicture: false,
};
