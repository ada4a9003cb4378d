/** In titles, two characters stand apart. */
export const spaced = (title: string): string => (title.length === 2 ? [...title].join(' ') : title);
