import { EventType } from '#engine/core/EventType';
import { type HttpOptions, HttpRequest } from '#engine/io/http';

/** Asks a web server. Exactly one of the two is called, and later. */
export function ask<Answer>(
  address: string,
  options: HttpOptions,
  onAnswer: (answer: Answer) => void,
  onError: (reason: string) => void = () => {},
): void {
  const request = new HttpRequest();
  request.once(EventType.COMPLETE, null, onAnswer);
  request.once(EventType.ERROR, null, onError);
  request.send(address, options);
}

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
