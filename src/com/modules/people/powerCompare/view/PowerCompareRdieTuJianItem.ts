import type { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { PowerCompareRuideTuJianItemUI } from '#res/powerCompare/PowerCompareRuideTuJianItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

type Row = ConfigManager.cfg_ride_tujian_level;

/** The rows that both players have reached of a bond of mounts; a side is empty before its first one. */
interface BondPair {
  readonly myinfo: Row;
  readonly otherInfo: Row;
  readonly isMyEmpty: boolean;
  readonly isOtherEmpty: boolean;
}

/** A bond of mounts of both players. For comparisons of the mounts' book, of which profiles tell nothing yet. */
export class PowerCompareRdieTuJianItem extends PowerCompareRuideTuJianItemUI {
  private pair!: BondPair;

  protected override addClick(): void {
    const showSkill = ({ tujian_id }: Row) =>
      this.dispatchEvent(ModuleCommand.OPEN_RIDE_TUJIAN_SKILL_SHOW_DIALOG, tujian_id);
    this.addOnClick(this, this.mySkillNameImg, () => showSkill(this.pair.myinfo));
    this.addOnClick(this, this.otherSkillNameImg, () => showSkill(this.pair.otherInfo));
  }

  UpdateItem({ data: pair }: UIListItemData<BondPair>): void {
    this.pair = pair;
    showSide([this.mySkillNameImg, this.myActiveNumTxt], pair.myinfo, pair.isMyEmpty);
    showSide([this.otherSkillNameImg, this.otherActiveNumTxt], pair.otherInfo, pair.isOtherEmpty);
  }
}

function showSide([picture, reached]: readonly [Image, Label], { name_img, level }: Row, isEmpty: boolean): void {
  picture.skin = UrlConfig.getResUIUrl('rideTuJian', `${name_img}.png`);
  reached.text = `LV.${isEmpty ? 0 : level}`;
}
