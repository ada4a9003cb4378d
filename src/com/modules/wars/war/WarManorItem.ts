/*
 * Shows a held/allowed count for one kind of city, and a tap asks for the details of the war that
 * `setCityNum` last named.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { WarManorItemUI } from '#res/war/WarManorItemUI';
import { isTold } from '#ui/dialogs/questions';
import { WarState } from '../wars/WarState.ts';
import { cityPicture } from './cityRewards.ts';

/** How many cities of a kind the legion holds, and how many it may. */
export class WarManorItem extends WarManorItemUI {
  private war_type!: number;

  protected override initData(): void {
    this.war_type = GameConst.MATCH_TYPE_WAR;
  }

  protected override addClick(): void {
    // The war type is read at the tap, so a later `setCityNum` counts here too.
    this.addOnClick(this, this, () =>
      this.dispatchEvent(ModuleCommand.OPEN_WAR_MANOR_INFO_DIALOG, { war_type: this.war_type }),
    );
  }

  setCityNum(held: number, most: number, cityType: number, war_type = this.war_type, name = ''): void {
    // An unknown kind gives undefined; the name then falls back to an empty text.
    const kind = WarState.of(war_type).type.cityTypeCfg.get(cityType);
    this.war_type = war_type;
    this.cityIcon.skin = cityPicture(kind);
    this.typeName.text = name || (kind?.name ?? '');
    // With 0 of 3 the count is normally blank; 2 of 3 shows green, 3 of 3 red.
    this.countTxt.text = held > 0 || isTold(this) ? `${held}/${most}` : '';
    this.countTxt.color = held >= most ? ColorUtil.FONT_RED : ColorUtil.FONT_GREEN_2;
  }
}
