import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { p_hero } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { followPath, iconOf, isLeading, pathsOf } from '#modules/gear/itemTips/obtainPaths';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';

/** A way to grow. */
export interface Way {
  readonly name: string;
  /** What the way brings. */
  readonly desc: string;
  /** Leads there if the way is open; false if it isn't. Null for ways that only inform. */
  readonly go: (() => boolean) | null;
  /** The icon of the system to which the way leads. */
  readonly icon: string;
}

const systems = 2;

const raisedOn: Readonly<Record<number, 'level' | 'stage' | 'star'>> = {
  [HeroDataCenter.TAB_LEVEL]: 'level',
  [HeroDataCenter.TAB_STAGE]: 'stage',
  [HeroDataCenter.TAB_STAR]: 'star',
};

/** The ways that serve a topic: the systems that it names, or where its item comes from, the open ones first. */
export function waysOf({ type, type_id }: ConfigManager.cfg_strong): Way[] {
  if (type === systems) return type_id.split('|').flatMap(systemWay);
  const item = Number(type_id);
  return pathsOf(ConfigManager.cfg_itemCache.get(item)?.get_path ?? '').map((path) => ({
    name: path.systemName,
    desc: path.desc,
    go: isLeading(path) ? () => followPath(path, item) : null,
    icon: iconOf(path),
  }));
}

/** The way to a page of a system, such as `1054_0`; any other entry is a text that only informs. */
function systemWay(entry: string): Way[] {
  if (!entry.includes('_')) return [{ name: entry, desc: '', go: null, icon: '' }];
  const [system = 0, page = 0] = entry.split('_').map(Number);
  const row = ConfigManager.getSysOpenLvConfig(system, page);
  if (!row) return [];
  const hero = system === PanelEventConstants.HERO_INFO ? laggardIn(page) : undefined;
  const name = ConfigManager.cfg_hero_baseCache.get(hero?.type_id ?? 0)?.name;
  return [
    {
      name: row.systemName,
      // The other lines of the list have no full stop.
      desc: name ? `阵中最低：${name}` : row.preview_desc.replace(/。$/, ''),
      go: () =>
        SystemAccess.gotoSystemPanel(`${system}|${page}`, ModuleCommand.CLOSE_STRONG_DIALOG, hero ? { hero } : null),
      icon: iconOf(row),
    },
  ];
}

/** Of those who fight for the player, the hero who lags behind in what a page of heroes raises. */
function laggardIn(page: number): p_hero | undefined {
  const raised = raisedOn[page];
  if (!raised) return undefined;
  const { instance: heroes } = HeroDataCenter;
  const fighting = heroes.hero_list.filter(({ hero_id }) => heroes.isFighting(hero_id));
  return fighting.sort((a, b) => a[raised] - b[raised])[0];
}
