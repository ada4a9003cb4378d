/** A value that came encoded as in addresses. One that was not, and so can't be read that way, is taken as it is. */
export function decoded(value: string): string {
  try {
    return decodeURIComponent(value);
  } catch {
    return value;
  }
}
