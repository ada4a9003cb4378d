import { ConfigManager } from '#core/config/ConfigManager';
import { type GoodsCell, goodsCells } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { send } from '#core/net/send';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { isTold } from '#ui/dialogs/questions';
import { m_csm_war_family_city_fetch_tos, m_csm_war_family_city_tos } from '../csgdWar/csgdWarMessages.ts';
import { WarState } from '../wars/WarState.ts';
import { m_wars_family_city_tos, type p_war_family_city } from '../wars/warsMessages.ts';
import { m_war_family_city_fetch_tos } from './warMessages.ts';

const hoursADay = 24;

/** The picture of a city on the map. */
export const cityPicture = (row: { readonly model: string } | undefined) =>
  row ? `${UrlConfig.BASE_WORLD_MAP_TILED_RES_URL}${row.model}.png` : '';

/** Merit and silver that a type of city gives in an hour. The gates of the capital and a legion's trials give none. */
export function cityYield(cityType: number, warType: number = GameConst.MATCH_TYPE_WAR): GoodsCell[] {
  const { isCrossServer, cityRewardCfg } = WarState.of(warType).type;
  if (isCrossServer) return goodsCells(cityRewardCfg.get(cityType) ?? {});
  return warType === GameConst.MATCH_TYPE_WAR ? goodsCells(ConfigManager.getWarCityRewards(cityType) ?? {}) : [];
}

interface YieldView {
  readonly icon1: Image;
  readonly icon2: Image;
  readonly gongXunTxt: Label;
  readonly silverTxt: Label;
}

interface GrownView extends YieldView {
  readonly sumTxt: Label;
}

/** What the legion's cities bring together, by item. `hoursOf` says how many hours count for a city. */
function yieldIn(warType: number, hoursOf: (city: p_war_family_city) => number): Map<number, number> {
  const { familyCities, type } = WarState.of(warType);
  const sum = new Map<number, number>();
  for (const city of familyCities) {
    const hours = hoursOf(city);
    if (hours === 0) continue;
    for (const { typeId, num } of cityYield(type.cityCfg.get(city.city_id)?.type ?? 0, warType)) {
      sum.set(typeId, (sum.get(typeId) ?? 0) + num * hours);
    }
  }
  return sum;
}

/**
 * Shows the yield that waits in the legion's cities of a war. If there is none yet, as in the first hour, it shows what an
 * hour brings. Returns whether there is anything to take.
 */
export function showGrown({ sumTxt, icon1, icon2, gongXunTxt, silverTxt }: GrownView, warType: number): boolean {
  const grown = yieldIn(warType, ({ acc_hour }) => acc_hour);
  const isGrown = grown.size > 0;
  const [merit, silver] = isGrown ? grown : yieldIn(warType, ({ capture_time }) => (capture_time > 0 ? 1 : 0));
  sumTxt.text = isGrown ? '累计收益' : '每小时收益';
  icon1.skin = merit ? GoodsVO.GetVoByTypeId(merit[0]).skin : '';
  icon2.skin = silver ? GoodsVO.GetVoByTypeId(silver[0]).skin : '';
  const none = isTold(silverTxt) ? '0' : '';
  gongXunTxt.text = merit ? String(merit[1]) : none;
  silverTxt.text = silver ? StringUtil.numberToString(silver[1]) : none;
  return isGrown;
}

/** Asks which cities the legion holds in a war. */
export function askForCities(war_type: number): void {
  const { isCrossServer } = WarState.of(war_type).type;
  send(isCrossServer ? new m_csm_war_family_city_tos({ war_type }) : new m_wars_family_city_tos({ war_type }));
}

/** Takes what has grown in a city, by default in all of them. */
export function collectYield(war_type: number, city_id = 0): void {
  const what = { city_id, is_all: city_id === 0 };
  const { isCrossServer } = WarState.of(war_type).type;
  send(
    isCrossServer ? new m_csm_war_family_city_fetch_tos({ war_type, ...what }) : new m_war_family_city_fetch_tos(what),
  );
}

/** Shows what a type of city brings in an hour. Returns whether it brings anything. */
export function showCityYield(
  { icon1, icon2, gongXunTxt, silverTxt }: YieldView,
  cityType: number,
  warType?: number,
): boolean {
  const parts = [
    [icon1, gongXunTxt],
    [icon2, silverTxt],
  ] as const;
  const gains = cityYield(cityType, warType);
  gains.forEach(({ typeId, num }, index) => {
    const [icon, text] = parts[index];
    icon.skin = GoodsVO.GetVoByTypeId(typeId).skin;
    text.text = `${num}/小时（每日${hoursADay * num}）`;
  });
  return gains.length > 0;
}
