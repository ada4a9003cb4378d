/** What shows take from the game, which fills it in: their script knows the engine alone. */
export const showSettings = {
  /** Whether anybody looks on: effects rest when not. */
  isWatched: () => true,
  /** The pictures that stand in the place of a model while it loads. */
  emptyFigure: '',
  spinner: '',
};
