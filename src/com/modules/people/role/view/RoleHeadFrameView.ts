/*
 * Lists head frames with a preview, the condition for the chosen one and a button to wear or
 * obtain it. Refresh filters, sorts and selects, choose stores the pick and describes it, and
 * change acts on it. Frames fall into trophies of random matches, frames tied to payment and
 * frames that need an item; choose, change and progressTo each tell these apart and must agree.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { LookType } from '#core/constants/LookType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RoleHeadFrameViewUI } from '#res/role/RoleHeadFrameViewUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { hasLook, isWorn, type Look, looksOf, ownedFirst, placeOf, wear } from '../looks.ts';
import { RoleHeadFrameItem } from './RoleHeadFrameItem.ts';

/** Whether a frame is won in random matches between players. */
const isTrophy = ({ fashion_id }: Look) => ConfigManager.cfg_random_pvp_head_frameCache.has(fashion_id);

/** The frames for the role's head, and how to get them. */
export class RoleHeadFrameView extends RoleHeadFrameViewUI {
  private frames!: UIList<RoleHeadFrameItem>;
  private chosen!: Look | null;

  protected override initData(): void {
    this.chosen = null;
  }

  protected override initUI(): void {
    this.frames = UIList.SetUIList(this, this.listBox, RoleHeadFrameItem, this.choose, false);
    this.frames.SetSpace(27, 20);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnChange, this.change);
  }

  protected override Refresh(): void {
    const looks = looksOf(LookType.TYPE_HEAD_FRAME)
      .filter(({ show_level }) => show_level <= roleState.myLevel)
      .sort((a, b) => ownedFirst(a, b) || a.sort - b.sort);
    // A new frame moves the others: the chosen one stays chosen.
    const shown = this.chosen?.fashion_id ?? DataCenter.myHeadFrame;
    this.frames.array = looks;
    this.frames.choose(placeOf(shown, looks));
  }

  private choose({ data: look }: UIListItemData<Look>): void {
    const isOwned = hasLook(look);
    this.chosen = look;
    this.head.UpdateRoleInfo(roleState.myHead, look.fashion_id);
    this.nameTxt.text = look.title_name;
    this.descTxt.text = `激活条件：${look.desc}`;
    this.priceTxt.text = isOwned ? '' : progressTo(look);
    this.btnChange.label = isOwned ? '更 换' : '前往获取';
    this.btnChange.gray = isWorn(look);
    // An owned frame can be worn, a trophy leads to the matches, and a need_item of 0 leads to
    // payment. A missing frame with another need_item has no page to open, so its button goes.
    this.btnChange.visible = isOwned || isTrophy(look) || look.need_item === 0;
  }

  private change(): void {
    const { chosen } = this;
    if (!chosen) return;
    // The order matters: an owned trophy is worn, and a missing one must be caught before the
    // payment dialog, which takes whatever remains.
    if (hasLook(chosen)) wear(chosen);
    else if (isTrophy(chosen)) SystemAccess.followLink(String(PanelEventConstants.RANDOM_PVP));
    else this.dispatchEvent(ModuleCommand.OPEN_PAYMENT_DIALOG);
  }
}

/** How far the player is on the way to a frame. */
function progressTo(look: Look): string {
  // Trophies come first, so they show their count of wins whatever their need_item is. Without a
  // user the count reads 0.
  if (isTrophy(look)) return `已获得${DataCenter.user?.ext.pvp_champion_times ?? 0}次`;
  return look.need_item > 0 ? '' : `已充值${DataCenter.myPaymoney}元`;
}
