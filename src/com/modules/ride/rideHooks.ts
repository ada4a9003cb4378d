/** What the collection book of the mounts knows. It puts its own question here at start-up. */
export const rideHooks = {
  /** A level of the book can be activated. */
  CheckTuJianLevelSum: (): boolean => false,
};
