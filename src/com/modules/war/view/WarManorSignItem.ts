/*
 * Marks a city on the small map by its owner and leads there on a tap. The config row is kept from
 * the start, while the owner is looked up in `WarState` on each `update`; nothing in the class
 * calls that, so whoever holds the item must do it, at first and after a change of owner. The
 * row's `map_type` selects both the state to read and the events to send.
 */
import type { cfg_wars_city } from '#core/config/tables/war';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameUtil } from '#core/GameUtil';
import { WarManorSignItemUI } from '#res/war/WarManorSignItemUI';
import type { WarCityVO } from '../../wars/WarCityVO.ts';
import { WarState } from '../../wars/WarState.ts';

/**
 * The numbers are part of the picture names, `img_city_1.png` to `img_city_3.png`, so they can't
 * be changed alone.
 */
const Mark = { Nobodys: 1, Own: 2, Others: 3 } as const;

function markOf(city: WarCityVO | undefined): number {
  // A city that the state doesn't know is treated like one with an `owner_id` of 0 or less.
  // Checked first, so `isMyFamily` decides only for cities that have an owner.
  if (!city || city.owner_id <= 0) return Mark.Nobodys;
  return city.isMyFamily ? Mark.Own : Mark.Others;
}

/** A city on the land in small. A tap leads to it. */
export class WarManorSignItem extends WarManorSignItemUI {
  private cfg!: cfg_wars_city;

  protected override initData(cfg: cfg_wars_city): void {
    this.cfg = cfg;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.showCity);
  }

  update(): void {
    const { id, map_type } = this.cfg;
    this.icon.skin = `war/img_city_${markOf(WarState.of(map_type).cities.get(id))}.png`;
  }

  private showCity(): void {
    const { id, map_type } = this.cfg;
    // As long as the war isn't open for the player, a tap moves nothing and closes nothing.
    if (!GameUtil.isSysOpen(PanelEventConstants.WAR)) return;
    // The king war has its own event for moving and one dialog to close; any other type goes to
    // the war map and closes two. In both cases the move is sent before the closing.
    if (map_type === GameConst.MATCH_TYPE_KING_WAR) {
      this.dispatchEvent(ModuleCommand.KING_WAR_MOVE_TO_CITY, id);
      this.dispatchEvent(ModuleCommand.CLOSE_KING_WAR_DOOR_DIALOG);
    } else {
      this.dispatchEvent(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, id);
      this.dispatchEvent(ModuleCommand.CLOSE_WAR_DIALOG);
      this.dispatchEvent(ModuleCommand.CLOSE_WAR_MANOR_DIALOG);
    }
  }
}
