import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';

/** A way to grow: a text, mostly with a link that leads there. */
export interface Way {
  readonly name: string;
  readonly link: string;
}

const systems = 2;

/** What serves a topic: the systems that it names, or where its item comes from, the open ones first. */
export function waysOf({ type, type_id }: ConfigManager.cfg_strong): Way[] {
  if (type === systems) return type_id.split('|').flatMap(systemWay);
  const paths = numberList(ConfigManager.cfg_itemCache.get(Number(type_id))?.get_path ?? '');
  return paths
    .flatMap((id) => ConfigManager.cfg_huoqutujing_Cache.get(id) ?? [])
    .filter(({ is_show }) => GlobalConfig.showRecharge || is_show > 0)
    .map((path) => ({ ...path, isOpen: SystemAccess.isOpen(path.eventId, path.childId) }))
    .sort((a, b) => Number(b.isOpen) - Number(a.isOpen) || a.sort - b.sort)
    .map(({ systemName: name, link }) => ({ name, link }));
}

/** `1054_0` is a page of a system; anything else is said as it stands. */
function systemWay(entry: string): Way[] {
  if (!entry.includes('_')) return [{ name: entry, link: '' }];
  const [system = 0, page = 0] = entry.split('_').map(Number);
  const row = ConfigManager.getSysOpenLvConfig(system, page);
  return row ? [{ name: row.systemName, link: `${system}|${page}` }] : [];
}
