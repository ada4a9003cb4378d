import { EventDispatcher } from '#engine/core/EventDispatcher';

/** Every value that a client holds, by the way to it: `BagDataCenter.goods.3.num`. */
export type Knowledge = ReadonlyMap<string, unknown>;

export function describe(known: object): Knowledge {
  const values = new Map<string, unknown>();
  const onTheWay = new Set<object>();
  const visit = (path: string, value: unknown) => {
    if (typeof value === 'function' || value instanceof EventDispatcher) return;
    if (typeof value !== 'object' || value === null) {
      values.set(path, value);
      return;
    }
    if (Array.isArray(value) && value.every((entry) => typeof entry === 'number')) {
      values.set(path, String(value));
      return;
    }
    if (onTheWay.has(value)) return;
    onTheWay.add(value);
    const entries = entriesOf(value);
    if (Array.isArray(value)) values.set(`${path}.length`, value.length);
    for (const [key, part] of entries) visit(`${path}.${String(key)}`, part);
    onTheWay.delete(value);
  };
  for (const [name, part] of Object.entries(known)) visit(name, part);
  return values;
}

function entriesOf(value: object): [unknown, unknown][] {
  if (value instanceof Map) return [...value];
  if (value instanceof Set) return [...value].map((entry) => [entry, true]);
  return Array.isArray(value) ? listed(value) : Object.entries(value);
}

/** Screens sort lists as they need them: records go by their first value, which mostly is an id. */
function listed(list: unknown[]): [unknown, unknown][] {
  const ids = list.map((entry) => (typeof entry === 'object' && entry ? Object.values(entry)[0] : undefined));
  const haveIds = ids.every((id) => typeof id === 'number') && new Set(ids).size === list.length;
  return list.map((entry, place) => [haveIds ? ids[place] : place, entry]);
}

/** What only the client itself knows: what its player has seen and heard. */
const own = new RegExp(
  [
    '^(Peace|Visit|Queue|Turns|Results|Notes|Restless|GuideMgr|ChatDataCenter|ChatRoleInfoData|RedPointMgr|NewTipsMgr)\\b',
    '^MenuDataCenter\\.(menu_icon_list|showIconList|tipPlaces)\\b',
    '^(WarDataCenter\\.(war_type|cityWar)|CsgdWarDataCenter\\.(warType|states\\.\\d+\\.isAnnounced)|CrossbaseDataCenter\\.nowIndexMap)\\b',
    // The server tells of cities and marches to those who look at them.
    '^(Wars\\.wars\\.\\d+\\.cities|CrossbaseDataCenter\\.walkList)\\b',
  ].join('|'),
);
/** Flags of the data centers themselves are notes as well. */
const isOwn = (path: string, value: unknown) => own.test(path) || (value === true && /^\w+\.\w+$/.test(path));

const hour = 3600;

/** Much is told in relation to the present, which goes on. */
function isSame(one: unknown, other: unknown): boolean {
  if (typeof one !== 'number' || typeof other !== 'number') return one === other;
  const now = Date.now() / 1000;
  const isTime = Math.abs(one - now) < 1000 * hour && Math.abs(other - now) < 1000 * hour;
  return one === other || (isTime && Math.abs(one - other) < hour);
}

/** Where a client differs from one that has just logged in. Much else comes only with the screens that show it. */
export function differencesFrom(fresh: Knowledge, known: Knowledge): Map<string, string> {
  const differing = [...fresh].filter(
    ([path, value]) => value && value !== -1 && !isOwn(path, value) && !isSame(value, known.get(path)),
  );
  return new Map(differing.map(([path, value]) => [path, `is ${known.get(path)}, not ${value}`]));
}
