import * as tables from '#core/config/allTables';
import { GameConst } from '#core/constants/GameConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { people } from '../../content/people.ts';
import { china } from '../../content/worldMap/china.ts';
import { MapPlan } from '../../content/worldMap/plan.ts';
import { mapLife, tableRows } from '../../content/worldMap/tableRows.ts';
import { feature } from '../../server/World.ts';

export const chinaPlan = new MapPlan(china);
const { map, cities } = tableRows(chinaPlan, 'china');

/** The heroes who lie in wait on the roads of a city. */
const bossesOf = (id: number) => [0, 1, 2].map((place) => people[(id * 5 + place * 7) % people.length].id).join('|');

/** What moves on the map: pictures one after the other, a skeleton, or a shadow that drifts by. */
const frames = 1;
const skeleton = 2;
const drifting = 3;
/** The form in which the table of these effects has offsets upwards. */
const up = (pixels: number) => 100_000 + pixels;

/** The land of the campaign: each chapter is a city. */
export const worldMap = feature()
  .system(id.WORLD_MAP, { name: '天下', about: '所经城池，尽在图中。', level: 8 })
  .icon(id.WORLD_MAP, { at: 'idleRight', order: 15 })
  .table(
    tables.cfg_tiled_map,
    [GameConst.MATCH_MAP_WORLD, GameConst.MATCH_MAP_GUAJI].map((type) => ({ type, ...map })),
  )
  .sparseTable(tables.cfg_tiled_effect, [
    { id: mapLife.smoke, type: frames, effect_name: 'city_smoke', xoff: 30, yoff: up(100), scale: 100 },
    { id: mapLife.birds, type: frames, effect_name: 'birds', scale: 70 },
    { id: mapLife.farBirds, type: frames, effect_name: 'far_birds', scale: 100 },
    { id: mapLife.shade, type: drifting, effect_name: 'shade1', scale: 100 },
    { id: mapLife.largeShade, type: drifting, effect_name: 'shade2', scale: 150 },
    { id: mapLife.carps, type: skeleton, effect_name: 'papofish', scale: 50 },
  ])
  .sparseTable(
    tables.cfg_world_city,
    cities.map(({ tiledxy: _, ...city }) => ({
      ...city,
      group: city.id - 1,
      boss_type: bossesOf(city.id),
      is_finger: city.id <= 2 ? 1 : 0,
      autoOpen: 1,
    })),
  );
