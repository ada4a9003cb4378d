/** Fingers are soft: what moves less than this, in the stage's pixels, is a tap. */
export const leastDrag = 16;
