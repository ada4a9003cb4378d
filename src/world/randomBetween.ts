/** A number between two others, by chance. */
export const randomBetween = (least: number, most: number) => least + Math.random() * (most - least);
