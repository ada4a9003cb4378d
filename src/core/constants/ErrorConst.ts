/** Refusals of the server that lead to a screen instead of a text. */
export const ErrorConst = {
  /** The first parameter names the item that is missing. */
  ERR_MATERIAL_NOT_ENOUGH: 1000,
  /** From here up to the maximum, which isn't one of them: a currency is too low. */
  ERR_ATTR_NOT_ENOUGH_MIN: 1001,
  ERR_ATTR_NOT_ENOUGH_MAX: 1100,
  /** On the dice board, the client says these two by itself: the place has no mount for a skill, and the cell nothing to find. */
  DICE_NO_MOUNT: 382024,
  DICE_NOTHING_FOUND: 382025,
} as const;
