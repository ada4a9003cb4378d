import { ConfigManager } from '#core/config/ConfigManager';

/** What one part of a configured text adds for its parameter, by the word that it begins with. */
const parts: Readonly<Record<string, (parameter: string) => string>> = {
  exp: (parameter) => (Number(parameter) > 0 ? `${parameter}经验` : ''),
  gold: (parameter) => (Number(parameter) > 0 ? `${parameter}元宝` : ''),
  string: (parameter) => parameter,
  num: (parameter) => `×${parameter}`,
  hero: (parameter) => ConfigManager.cfg_hero_baseCache.get(Number(parameter))?.name ?? '',
  item: (parameter) => ConfigManager.cfg_itemCache.get(Number(parameter))?.name ?? '',
};

/** Names leave their parameter to the part behind them. */
const leavesParameter: readonly string[] = ['hero', 'item'];

/**
 * Puts together a configured text like "获得|item_1|num_2": a known word stands for the next of the parameters, any
 * other part for itself up to its first "_". A text without "|" stays as it is.
 */
export function joinTypedParts(text: string, params: readonly string[] | null = null): string {
  if (!text.includes('|')) return text;
  let next = 0;
  return text
    .split('|')
    .map((part) => {
      const head = part.split('_', 1)[0];
      const write = Object.hasOwn(parts, head) ? parts[head] : undefined;
      if (!write) return head;
      const parameter = params?.[next];
      if (!leavesParameter.includes(head)) next++;
      return parameter === undefined ? '' : write(parameter);
    })
    .join('');
}
