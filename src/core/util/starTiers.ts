/** Heroes have many stars. They show in tiers of a few, and each tier has a picture of its own. */
export const starsPerTier = 5;

/** The tier of a star, from 1: "common/bag_star2.png". */
export const starTier = (star: number): number => Math.max(1, Math.ceil(star / starsPerTier));

/** How many stars of its tier are lit. */
export const starsLit = (star: number): number => (star > 0 ? ((star - 1) % starsPerTier) + 1 : 0);
