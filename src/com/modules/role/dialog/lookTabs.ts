/** The tabs of the looks dialog, as those who open it name them. */
export const LookTab = { Head: 0, HeadFrame: 1, Appearance: 2, Title: 3, ChatBubble: 4 } as const;
