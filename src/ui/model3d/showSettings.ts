/** What shows take from the game, which fills it in: their script knows the engine alone. */
export const showSettings = {
  /** Whether anybody looks on: effects rest when not. */
  isWatched: () => true,
  /** Stand in the place of a model that has still to come. */
  emptyFigure: '',
  spinner: '',
};
