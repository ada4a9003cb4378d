import { UrlConfig } from '#core/UrlConfig';
import { PolygonArea } from '#engine/display/HitArea';
import { SiegelordCityItemUI } from '#res/siegelord/SiegelordCityItemUI';
import { type SiegelordCityCfgVo, SiegelordOwner } from '../SiegelordCityCfgVo.ts';
import { ownerLooks } from './ownerLooks.ts';

const chapter = 1;
const letters = 'ABCDEFGH';
const aimedAt = 'select';

function landOf({ row }: SiegelordCityCfgVo, side: string): string {
  const name = `ch${chapter}_st${row.id}_${letters[row.city_id - 1]}_${side}`;
  return UrlConfig.getResUIUrl('siegelord', `stage${row.id}/${name}.png`);
}

/** The pictures of a city's land in all colours that it can take during a game, so that they are loaded before. */
export const landsOf = (city: SiegelordCityCfgVo) =>
  [aimedAt, ...Object.values(ownerLooks).map(({ land }) => land)].map((side) => landOf(city, side));

/** A city of the map with its land, which takes the pointer up to its borders. */
export class SiegelordCityItem extends SiegelordCityItemUI {
  city!: SiegelordCityCfgVo;

  protected override initData(city: SiegelordCityCfgVo): void {
    this.city = city;
  }

  protected override initUI(): void {
    const { row, type } = this.city;
    const corners = row.hit_area_points.split(',').map(Number);
    this.hitArea = new PolygonArea(corners.map((at, index) => at + (index % 2 ? row.hit_area_y : row.hit_area_x)));
    this.pos(row.area_x, row.area_y);
    this.cityImg.skin = `siegelord/${type.model}.png`;
    this.cityImg.pos(row.city_x, row.city_y);
    this.powerLabel.pos(row.city_x + (type.width - this.powerLabel.width) / 2, row.city_y - 34);
    this.flagImg.pos(row.city_x - 34, row.city_y - 10);
    this.show(false);
  }

  /** Draws the city. A free one lights up while the player's arrow points at it. */
  show(isAimedAt: boolean): void {
    const { cur_owner, wholePower } = this.city;
    const { land, color, stroke } = ownerLooks[cur_owner] ?? ownerLooks[SiegelordOwner.PLAYER];
    const side = isAimedAt && cur_owner === SiegelordOwner.NEUTRAL ? aimedAt : land;
    this.areaImg.skin = landOf(this.city, side);
    this.flagImg.visible = cur_owner === SiegelordOwner.PLAYER;
    this.powerLabel.text = String(wholePower);
    this.powerLabel.color = color;
    this.powerLabel.strokeColor = stroke;
  }
}
