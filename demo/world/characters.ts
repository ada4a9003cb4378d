/** The characters that players gather, one on each card. */
export const characters = ['天', '下', '归', '心'] as const;

export const cardAt = (place: number) => 12130000 + place;
