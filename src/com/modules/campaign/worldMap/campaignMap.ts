import { ConfigManager } from '#core/config/ConfigManager';
import type { cfg_world_city } from '#core/config/tables/campaign';
import { GameConst } from '#core/constants/GameConst';
import type { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import { type MapRules, mapRules } from '#world/mapRules';
import { GuaJiDataCenter } from '../guaJi/GuaJiDataCenter.ts';
import { GuajiCityItem } from './GuajiCityItem.ts';
import { IdleCityItem } from './IdleCityItem.ts';

const largeCity = 4;
/** Coordinates in map files count 50 to a tile. */
const perTile = 50;
const ownSide = 2;

const depthOf = ({ type }: cfg_world_city) => (type === largeCity ? 3 : 2);

/** The rules of the campaign's map. Each chapter has a city, and the fog is gone from those behind the player. */
const campaign: MapRules<cfg_world_city> = {
  cities: () => ConfigManager.cfg_world_cityCache.values(),
  tileOf(city) {
    const depth = depthOf(city);
    return new Point(Math.floor(city.objx / perTile) - depth, Math.floor(city.objy / perTile) - depth);
  },
  depthOf,
  isNoShowMiwu: ({ group }) => GuaJiDataCenter.instance.isUnShowMiwu(group),
  newsOf: ({ id }) => ({ name: '', flag: '', isFought: GuaJiDataCenter.instance.isFoughtFor(id) }),
  createMarker: (city, picture) => new GuajiCityItem({ city, picture }),
};

mapRules.set(GameConst.MATCH_MAP_WORLD, campaign);
/** The same map on the idle screen, where the conquered land has a border. */
mapRules.set(GameConst.MATCH_MAP_GUAJI, {
  ...campaign,
  sideOf: ({ id }: cfg_world_city) => (GuaJiDataCenter.instance.isOwn(id) ? ownSide : 0),
  createMarker: (city: cfg_world_city, picture: Sprite) => new IdleCityItem({ city, picture }),
});
