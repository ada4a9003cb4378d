/**
 * Names and values for an address or a form. Servers read them as they stand, but for the four characters that would end
 * or change a value.
 */
export function pairs(values: Readonly<Record<string, unknown>>): string {
  const safe = (value: unknown) => String(value).replace(/[&+#%]/g, (sign) => encodeURIComponent(sign));
  return Object.entries(values)
    .map(([name, value]) => `${name}=${safe(value)}`)
    .join('&');
}
