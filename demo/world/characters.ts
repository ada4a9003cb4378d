/** The characters that players gather, one on each card. */
export const characters = ['天', '下', '归', '心'] as const;

/** The number of the way to more of them. */
export const wayToCards = 301;

export const cardAt = (place: number) => 12130000 + place;
