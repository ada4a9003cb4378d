/** Titles that players wear, as their pictures show them and announcements name them. */
export const honours = {
  /** For the members of a legion that holds a capital. */
  governors: '坐镇都城',
  /** For players who have bought all offers of the day. */
  buyers: '富甲一方',
} as const;
