/** The heads and appearances that every role has from the beginning, by sex. */
export const BaseLook = { HEAD_MAN: 1001, HEAD_WOMAN: 1002, BODY_SHOW_MAN: 1003, BODY_SHOW_WOMAN: 1004 } as const;

const all: readonly number[] = Object.values(BaseLook);

export const isBaseLook = (id: number): boolean => all.includes(id);
