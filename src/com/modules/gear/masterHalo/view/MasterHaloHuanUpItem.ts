import type { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { MasterHaloHuanUpItemUI } from '#res/masterHalo/MasterHaloHuanUpItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { MasterHaloDataCenter } from '../MasterHaloDataCenter.ts';
import { type HaloHeroes, showHalo } from './haloRow.ts';

const plainGround = `${UrlConfig.COMMON_PATH}content_bg2.png`;
const chosenGround = `${UrlConfig.COMMON_PATH}item_bg_color_6.png`;

/** How many gains the scene has room for. */
const usualGains = 2;
/** The height of each further gain. */
const lineHeight = 28;

/** A halo with its whole bonus now and at the next level. */
export class MasterHaloHuanUpItem extends MasterHaloHuanUpItemUI {
  /** Makes all rows as high as the one with the most gains, also when halos have been raised. */
  protected override initUI(): void {
    const counts = MasterHaloDataCenter.instance.levelRows.map((row) => FightAttrMgr.instance.parseAttrVo(row).length);
    this.height += lineHeight * Math.max(0, Math.max(...counts) - usualGains);
  }

  UpdateItem({ data: halo, parameter: heroes }: UIListItemData<ConfigManager.cfg_nation_halo, HaloHeroes>): void {
    const halos = MasterHaloDataCenter.instance;
    const next = halos.rowOf(halo.type, halos.levelOf(halo.type) + 1);
    showHalo(this, halo, heroes);
    this.attr.text = gainsOf(halos.rowOf(halo.type));
    this.attr2.text = next ? gainsOf(next) : '已满级';
    this.upimg.visible = next !== undefined;
    this.SetRedPoint(this, next !== undefined && halos.checkHaloUp(halo.type), this.width - 32, 0);
  }

  set isSelect(value: boolean) {
    this.bg.skin = value ? chosenGround : plainGround;
  }
}

const gainsOf = (row: object | undefined) =>
  FightAttrMgr.instance
    .parseAttrVo(row)
    .map(({ line }) => line)
    .join('\n');
