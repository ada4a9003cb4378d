/** A number between two others, as chance has it. */
export const between = (least: number, most: number) => least + Math.random() * (most - least);
