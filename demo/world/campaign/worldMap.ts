import * as tables from '#core/config/allTables';
import { GameConst } from '#core/constants/GameConst';
import { people } from '../../content/people.ts';
import { china } from '../../content/worldMap/china.ts';
import { MapPlan } from '../../content/worldMap/plan.ts';
import { tableRows } from '../../content/worldMap/tableRows.ts';
import { feature } from '../../server/World.ts';
import { rowsOf } from '../rows.ts';

export const chinaPlan = new MapPlan(china);
const { map, cities } = tableRows(chinaPlan, 'china');

/** Heroes who lie in wait on the roads of a city. */
const bossesOf = (id: number) => [0, 1, 2].map((place) => people[(id * 5 + place * 7) % people.length]!.id).join('|');

/** The land of the campaign: each chapter is a city. */
export const worldMap = feature()
  .table(
    tables.cfg_tiled_map,
    [GameConst.MATCH_MAP_WORLD, GameConst.MATCH_MAP_GUAJI].map((type) => ({ type, ...map })),
  )
  .table(
    tables.cfg_world_city,
    rowsOf(
      tables.cfg_world_city,
      cities.map(({ tiledxy: _, ...city }) => ({
        ...city,
        group: city.id - 1,
        boss_type: bossesOf(city.id),
        is_finger: city.id <= 2 ? 1 : 0,
        autoOpen: 1,
      })),
    ),
  );
