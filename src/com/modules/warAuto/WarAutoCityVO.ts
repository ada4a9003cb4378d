import type { cfg_wars_city } from '#core/config/tables/war';
import { WarState } from '../wars/WarState.ts';

/** A city to be attacked or held by teams that the server leads, or a place for one. */
export class WarAutoCityVO {
  readonly warType: number;
  /** Its place in the list; -1 in none. */
  readonly index: number;
  isSelect: boolean;
  private id = 0;

  constructor(warType: number, cityId: number, isSelect = false, index = -1) {
    this.warType = warType;
    this.isSelect = isSelect;
    this.index = index;
    this.city_id = cityId;
  }

  /** 0 for none. */
  get city_id(): number {
    return this.id;
  }

  set city_id(value: number) {
    this.id = Math.max(0, value);
  }

  get cityCfg(): cfg_wars_city | undefined {
    return WarState.of(this.warType).type.cityCfg.get(this.id);
  }

  get city_name(): string {
    return this.cityCfg?.name ?? '';
  }
}
