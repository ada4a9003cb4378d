import * as tables from '#core/config/allTables';
import { catalogue } from '../content/draw.ts';
import type { World } from './World.ts';

const sounds = ['hit', 'critical', 'sword', 'arrow', 'fire', 'thunder', 'drum', 'btn_click', 'tab', 'goods', 'coins'];
const screenEffects = ['startFight', 'ui_shouyintupo'];

/** A list of files with a line for each: its name, and what it shows. */
const listOf = (files: Iterable<string>, labelOf: (file: string) => string, ending: string) =>
  [...new Set(files)].map((file) => `${file}${ending},${labelOf(file)}`).join('\r\n');

/** The lists of what the makers' tools can show, by their names. */
export function resourceLists(world: World): Readonly<Record<string, string>> {
  const rows = world.rows();
  const heroes = (rows.get(tables.cfg_hero_base) ?? []) as tables.cfg_hero_base[];
  const effects = (rows.get(tables.cfg_client_p6_effect) ?? []) as tables.cfg_client_p6_effect[];
  const skins = new Set(heroes.map(({ skin }) => skin));
  const heroName = (wanted: string) => heroes.find(({ skin, name }) => skin === wanted && name)?.name ?? '';
  const itself = (name: string) => name;
  return {
    _2d_action: listOf(skins, heroName, '.sk'),
    _2d_lihui: listOf(skins, heroName, '.sk'),
    _2d_effects: listOf(effects.map(({ effect }) => effect).filter(Boolean), itself, '.sk'),
    _2d_uieffects: listOf(screenEffects, itself, '.sk'),
    _effects: listOf(catalogue.effects.keys(), itself, '.png'),
    _sound_name_list: sounds.join('\r\n'),
  };
}
