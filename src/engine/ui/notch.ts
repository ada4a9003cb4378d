/** What the phone's own bar or camera covers at the upper edge of the stage, in its pixels. */
export const notch = { height: 0 };
