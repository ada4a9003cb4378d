/** The stone that the player would put into a weapon next, on whichever screen of the forge; 0 for none. */
export const forgeChoice = { selectStoneId: 0 };
