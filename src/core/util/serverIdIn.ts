/** The number in a server's name, by which game servers know themselves; 0 where there is none. */
export const serverIdIn = (name: string): number => Number(name.replace(/\D/g, ''));
