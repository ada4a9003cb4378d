import { GlobalConfig } from '../GlobalConfig.ts';

const hidden = '***';

/** Names, or parts of names, whose values open accounts or tell of payments. */
const secretWords =
  'token|passw(?:or)?d|pwd|secret|signature|ticket|session|credential|open_?id|order_?id|order_?no|pay_?info|card_?no|receipt|account_?name';
const secretName = new RegExp(`${secretWords}|^(?:sign|extra_params|sdk_params)$`, 'i');

/** The name with its value: `token=abc`, `"sign":"abc"`, `cp_order_id: 12`. */
const namedSecret = new RegExp(
  `((?:\\b[\\w-]*(?:${secretWords})[\\w-]*|\\bsign)\\\\?["']?\\s*[:=]\\s*)` +
    `(\\\\?"[^"]*"|'[^']*'|\\[[^\\]]*\\]|[^\\s&,;"')}\\]]+)`,
  'gi',
);

/** A text for reports and logs, without anything that opens an account or tells of a payment. */
export function withoutSecrets(text: string): string {
  const { token, wx_openId, authExtParam } = GlobalConfig;
  // Shorter values would be found in words of all kinds.
  const values = [token, wx_openId, ...authExtParam].filter((value) => value.length > 5);
  const cleaned = values.reduce((rest, value) => rest.replaceAll(value, hidden), text);
  return cleaned.replace(namedSecret, `$1${hidden}`);
}

export function errorWithoutSecrets({ name, message, stack = '' }: Error): Error {
  return Object.assign(new Error(withoutSecrets(message)), { name, stack: withoutSecrets(stack) });
}

/** `withoutSecrets` for the plain data of a report. */
export function withoutSecretValues<Data>(data: Data): Data {
  return clean(data) as Data;
}

function clean(value: unknown): unknown {
  if (typeof value === 'string') return withoutSecrets(value);
  if (Array.isArray(value)) return value.map(clean);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, one]) => [name, secretName.test(name) ? hidden : clean(one)]),
  );
}
