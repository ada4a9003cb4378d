/** Decodes a text that travels as Base64. Fails on anything else. */
export function decodeText64(text: string): string {
  const bytes = Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));
  return new TextDecoder().decode(bytes);
}
