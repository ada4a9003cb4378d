/*
 * Lists the chat grounds beside a preview of the chosen one, which the player can wear or go and
 * pay for. Refresh fills the list and picks an entry, choose stores the pick and fills the preview
 * and the button, and change acts on what was stored. The button's label and its action both
 * depend on hasLook, so they have to change together.
 */
import { LookType } from '#core/constants/LookType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RoleChatSkinViewUI } from '#res/role/RoleChatSkinViewUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { hasLook, isWorn, type Look, looksOf, placeOf, wear } from '../looks.ts';
import { RoleChatSkinItem } from './RoleChatSkinItem.ts';

/** The grounds for what the player says in the chat. VIP levels bring them. */
export class RoleChatSkinView extends RoleChatSkinViewUI {
  private bubbles!: UIList<RoleChatSkinItem>;
  /**
   * Null until a ground is picked; until then Refresh falls back to the one in use.
   */
  private chosen!: Look | null;

  protected override initData(): void {
    this.chosen = null;
  }

  protected override initUI(): void {
    this.bubbles = UIList.SetUIList(this, this.listBox, RoleChatSkinItem, this.choose, false);
    this.bubbles.SetSpace(60, 20);
    this.bubbles.isBoxCenter = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnChange, this.change);
  }

  protected override Refresh(): void {
    // Where the game sells nothing, nobody reaches the VIP levels that bring the others.
    const looks = looksOf(LookType.TYPE_CHAT_SKIN_SHOW).filter((look) => GlobalConfig.showRecharge || hasLook(look));
    const shown = this.chosen?.fashion_id ?? DataCenter.myChatSkinId;
    this.bubbles.array = looks;
    // The place is an index into the filtered looks, so the list must have received that same
    // array before.
    this.bubbles.choose(placeOf(shown, looks));
  }

  private choose({ data: look }: UIListItemData<Look>): void {
    const isOwned = hasLook(look);
    this.chosen = look;
    this.skin.setSkin(look.fashion_id, 'right');
    this.nameTxt.text = look.title_name;
    this.descTxt.innerHTML = isOwned
      ? `激活条件：${ColorUtil.GetColorHtml('已激活', ColorUtil.FONT_GREEN)}`
      : `激活条件：需要${ColorUtil.GetColorHtml(`VIP${look.need_vip}`, ColorUtil.FONT_RED)}`;
    this.btnChange.label = isOwned ? '更 换' : '前往获取';
    this.btnChange.gray = isWorn(look);
  }

  /**
   * Ownership is asked again at the click, not remembered from choose.
   */
  private change(): void {
    if (!this.chosen) return;
    if (hasLook(this.chosen)) wear(this.chosen);
    else this.dispatchEvent(ModuleCommand.OPEN_PAYMENT_DIALOG);
  }
}
