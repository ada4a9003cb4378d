import type { cfg_wars_city } from '#core/config/tables/war';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { WarManorSignItemUI } from '#res/war/WarManorSignItemUI';
import { showWarCity } from '../../wars/teamOrders.ts';
import type { WarCityVO } from '../../wars/WarCityVO.ts';
import { WarState } from '../../wars/WarState.ts';
import { cityPicture } from '../cityRewards.ts';

const Mark = { Nobodys: 1, Own: 2, Others: 3 } as const;

function markOf(city: WarCityVO | undefined, isPvE: boolean): number {
  if (!city || city.owner_id <= 0) return isPvE ? Mark.Others : Mark.Nobodys;
  return city.isOurs ? Mark.Own : Mark.Others;
}

/** The same scale for all cities, so that capitals look larger than counties and passes. */
const pictureScale = 0.18;
/** How much of the ground shows on both sides of a city. */
const rim = 5;
/** How far below the middle of its ground a city stands, as a share of the ground's width. */
const foot = 0.22;

/** A city on the land in small. A tap leads to it. */
export class WarManorSignItem extends WarManorSignItemUI {
  private cfg!: cfg_wars_city;

  protected override initData(cfg: cfg_wars_city): void {
    this.cfg = cfg;
  }

  protected override initUI(): void {
    const { cityIcon, icon, cfg } = this;
    const { city_wide = 0 } = WarState.of(cfg.map_type).type.cityTypeCfg.get(cfg.type) ?? {};
    cityIcon.skin = cityPicture(cfg);
    cityIcon.scale(pictureScale);
    icon.width = icon.height = city_wide * pictureScale + 2 * rim;
    cityIcon.y = this.height / 2 + foot * icon.width;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.showCity);
  }

  update(): void {
    const { id, map_type } = this.cfg;
    const { cities, type, hiddenCities } = WarState.of(map_type);
    const city = cities.get(id);
    // In wars between servers, the camps of other legions can't be taken and have no mark.
    const isTheirCamp = type.isCrossServer && this.cfg.type === type.bornCityType && !city?.isMyFamily;
    this.visible = !isTheirCamp && !hiddenCities.has(id);
    this.icon.skin = `war/img_city_${markOf(city, type.isPvE)}.png`;
  }

  private showCity(): void {
    const { id, map_type } = this.cfg;
    const { isCrossServer, panelEvent } = WarState.of(map_type).type;
    if (SystemAccess.isSysOpen(isCrossServer ? panelEvent : PanelEventConstants.WAR)) showWarCity(map_type, id);
  }
}
