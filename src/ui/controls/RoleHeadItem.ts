import { ConfigManager } from '#core/config/ConfigManager';
import { isBaseLook } from '#core/constants/BaseLook';
import { LookType } from '#core/constants/LookType';
import type { p_role_profile } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { RoleHeadItemUI } from '#res/base/RoleHeadItemUI';
import type { UIListItemData } from '../lists/UIListItemData.ts';

/** A player's head in its frame, with level, VIP level and name as far as they are known. */
export class RoleHeadItem extends RoleHeadItemUI {
  /** Whose it is, for those who make the head clickable. */
  roleid!: number;
  server_key!: number;

  protected override initData(): void {
    this.roleid = 0;
    this.server_key = 0;
  }

  protected override initUI(): void {
    this.Clean();
  }

  /** A player, or a look that the role may choose. */
  UpdateItem({ data }: UIListItemData<p_role_profile | ConfigManager.cfg_role_profile | null>, select = false): void {
    if (!data) return;
    if (data instanceof ConfigManager.cfg_role_profile) this.UpdateInfo(data);
    else this.UpdateRoleProfile(data, data.role_name);
    this.isSelect = select;
  }

  set isSelect(value: boolean) {
    this.selectImg.visible = value;
  }

  /** A head or an appearance to choose: grey while the role hasn't got it, marked when the role wears it. */
  UpdateInfo(look: ConfigManager.cfg_role_profile, checkGray = true): void {
    const { fashion_id: id, type, need_hero_id: heroId, title_name } = look;
    // Base looks may borrow a hero's figure, but they are the role's own.
    const hero = isBaseLook(id) ? undefined : ConfigManager.cfg_hero_baseCache.get(heroId);
    this.bg.skin = UrlConfig.getHeadFrameBg(0);
    this.head_frame.skin = UrlConfig.getHeadFrame(0);
    this.headImg.skin = hero ? UrlConfig.getHeroHeadByCfg(hero) : UrlConfig.getHead(id);
    this.setName(hero?.name ?? title_name);
    this.headImg.gray = this.head_frame.gray = checkGray && !roleState.getIsActive(type, id);
    const { TYPE_HEAD, TYPE_BODY_SHOW } = LookType;
    const worn = type === TYPE_HEAD ? roleState.myHead : type === TYPE_BODY_SHOW ? roleState.myappearance : 0;
    this.usingImg.visible = id === worn;
  }

  UpdateRoleProfile({ head, head_frame, level, vip_level }: p_role_profile, name = ''): void {
    this.UpdateRoleInfo(head, head_frame, level, vip_level, name);
  }

  UpdateRoleInfo(head: number, headFrame: number, level = 0, vip = 0, name = ''): void {
    if (this.destroyed) return;
    this.Clean();
    this.headImg.skin = UrlConfig.getHead(head);
    this.head_frame.skin = UrlConfig.getHeadFrame(headFrame);
    this.bg.skin = UrlConfig.getHeadFrameBg(headFrame);
    this.setLevelTxt(level > 0, level);
    this.setName(name);
    this.vImg.visible = this.vipTxt.visible = vip > 0;
    this.vipTxt.value = vip;
    this.setPvPHeadFrameShow(headFrame);
  }

  private setName(name: string): void {
    this.nameTxt.text = name;
    this.nameTxt.visible = name !== '';
  }

  setLevelTxt(visible: boolean, level: number | string = ''): void {
    this.levelTxt.text = String(level);
    this.levelTxt.visible = visible;
    this.imgLvBg.visible = visible && level !== '';
    this.imgLvBg.width = this.levelTxt.width + 10;
  }

  /** Frames that were won in the arena have up to three marks. */
  setPvPHeadFrameShow(headFrame: number): void {
    const frame = ConfigManager.cfg_random_pvp_head_frameCache.get(headFrame);
    if (!frame) return;
    this.iconBox.visible = true;
    this.iconBox.width = frame.icon_num * this.icon1.width;
    for (const [index, icon] of [this.icon1, this.icon2, this.icon3].entries()) {
      icon.visible = index < frame.icon_num;
      if (icon.visible) icon.skin = `${UrlConfig.COMMON_PATH}${frame.icon}.png`;
    }
  }

  Clean(): void {
    this.headImg.skin = '';
    this.headImg.gray = this.head_frame.gray = false;
    this.nameTxt.text = '';
    this.setLevelTxt(false);
    for (const mark of [this.usingImg, this.selectImg, this.iconBox, this.vImg, this.vipTxt]) mark.visible = false;
  }

  /** Shows a place where nobody is. */
  showNull(): void {
    this.Clean();
    this.bg.skin = '';
    this.headImg.skin = `${UrlConfig.COMMON_PATH}itemBg_hero.png`;
    this.head_frame.skin = `${UrlConfig.COMMON_PATH}head_frame.png`;
  }
}
