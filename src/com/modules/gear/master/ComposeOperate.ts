/** What is composed: the worn piece, one of the bag, or everything at once. */
export const ComposeOperate = { EQUIPPING_COMPOSE: 1, BAG_COMPOSE: 2, AUTO_COMPOSE: 3 } as const;
