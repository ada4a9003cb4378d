import type * as tables from '#core/config/allTables';

export type Item = Partial<tables.cfg_item> & { type_id: number; name: string; icon: string };
