/** The characters that players gather, one on each card. */
export const characters = ['天', '下', '归', '心'] as const;

/** The number of the way that leads players to more character cards. */
export const wayToCards = 301;

export const cardAt = (place: number) => 12130000 + place;
