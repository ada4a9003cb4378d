import { ConfigManager } from '#core/config/ConfigManager';
import { iconOf, pathsOf } from '#modules/gear/itemTips/obtainPaths';

/** A way to grow: a text, mostly with a link that leads there. */
export interface Way {
  readonly name: string;
  readonly link: string;
  /** Of the system that it leads to. */
  readonly icon: string;
}

const systems = 2;

/** What serves a topic: the systems that it names, or where its item comes from, the open ones first. */
export function waysOf({ type, type_id }: ConfigManager.cfg_strong): Way[] {
  if (type === systems) return type_id.split('|').flatMap(systemWay);
  const paths = pathsOf(ConfigManager.cfg_itemCache.get(Number(type_id))?.get_path ?? '');
  return paths.map((path) => ({ name: path.systemName, link: path.link, icon: iconOf(path) }));
}

/** `1054_0` is a page of a system; anything else is said as it stands. */
function systemWay(entry: string): Way[] {
  if (!entry.includes('_')) return [{ name: entry, link: '', icon: '' }];
  const [system = 0, page = 0] = entry.split('_').map(Number);
  const row = ConfigManager.getSysOpenLvConfig(system, page);
  return row ? [{ name: row.systemName, link: `${system}|${page}`, icon: iconOf(row) }] : [];
}
