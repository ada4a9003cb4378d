/** Kinds of fighters, as records name them by `actor_type`. One who is alone has no soldiers around him. */
export const ActorType = { Alone: 0, Hero: 1, Monster: 2 } as const;
