/**
 * The game's tables as the client reads them. `ConfigManager.cfg_itemCache.get(typeId)?.name` is an item's name: each
 * table has a cache named after it, many have more that file their rows by something else, and functions for what takes
 * more than one look. They are declared with their tables in `tables/` and filled once, while the loading screen shows;
 * nothing may read them before `ConfigManager.success`.
 */
export * as ConfigManager from './allTables.ts';
