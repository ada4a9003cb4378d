/*
 * Draws one fate as a card: its heroes' heads, what it gives, how far it has come and, if it is
 * ready, the button that activates it. `UpdateItem` derives the whole look from the fate and keeps
 * that fate for the button. A tap sends a request and changes nothing on the card itself, which
 * waits to be filled again.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { BuddyItemUI } from '#res/buddy/BuddyItemUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { BuddyDataCenter, FateWork } from '../BuddyDataCenter.ts';
import { type BuddyVo, FateState } from '../BuddyVo.ts';
import { BuddyShowItem } from './BuddyShowItem.ts';

/** The hero whose fates a dialog lists: he stands first on each card. Null where all fates are listed. */
type FateOwner = { readonly heroId: number } | null;

const mostBesideCard = 3;

/** A fate with its heroes, and what it gives. */
export class BuddyItem extends BuddyItemUI {
  private fate!: BuddyVo | null;
  private heads!: UIList<BuddyShowItem>;

  protected override initData(): void {
    this.fate = null;
  }

  protected override initUI(): void {
    this.heads = UIList.SetUIList(this, this.listBox, BuddyShowItem);
    this.heads.SetSpace(12);
  }

  protected override addClick(): void {
    // The handler is added once but reads `this.fate` at the tap, so it acts on the fate that the
    // card shows at that moment.
    this.addOnClick(this, this.activeBtn, () => {
      if (this.fate) BuddyDataCenter.instance.m_buddy_operate_tos(FateWork.Activate, this.fate.buddyId);
    });
  }

  UpdateItem({ data: fate, parameter }: UIListItemData<BuddyVo, FateOwner>): void {
    const { cfg, color, active, activetType, acitiveNum, heroTypes } = fate;
    this.fate = fate;
    this.bgpic.skin = `${UrlConfig.COMMON_PATH}item_bg_color_${color}.png`;
    this.txtName.text = cfg.name;
    this.txtName.color = ColorUtil.GetQualityToColor(color);
    // With two of three heroes this reads `2/3`; an active fate needs no count.
    this.countTxt.text = active ? '' : `${acitiveNum}/${heroTypes.length}`;
    this.activiSource.text = `激活后评分+${cfg.score}`;
    this.activiSource.visible = !active;
    this.hintTxt.visible = activetType === FateState.Incomplete;
    this.activeImg.visible = active;
    // Without an owner 0 is passed, which keeps the order of the table. The heads and the large
    // card use the same array, so the card shows the last head of the row.
    const heads = headsOf(heroTypes, parameter?.heroId ?? 0);
    this.heads.array = heads;
    this.showCard(heads);
    const { instance: attributes } = FightAttrMgr;
    // Parsed from the config and not taken from `fate.attr`, which is empty until the fate is
    // active. The colour tells whether the attributes already count.
    this.attrTxt.text = attributes.attrVo2String(attributes.parseAttrVo(cfg), '+', '　');
    this.attrTxt.color = active ? ColorUtil.FONT_GREEN : ColorUtil.FONT_NORAML;
    this.showReadiness(activetType === FateState.Ready);
  }

  /**
   * Beside a few heads there is room for one of them in full: the last, as the first one may be the same on all cards.
   */
  private showCard(heads: readonly number[]): void {
    // For heroes 11, 12 and 13 with owner 12, the heads are 12, 11, 13 and the card shows 13. Four
    // heads leave no room and hide it. An empty list looks up 0, and a type that is not found
    // hides the card too.
    const type = ConfigManager.cfg_hero_baseCache.get(heads.at(-1) ?? 0);
    this.card.visible = type !== undefined && heads.length <= mostBesideCard;
    if (type && this.card.visible) this.card.setSimpleInfoByCfg(type);
  }

  /**
   * Called with false as well, so that a card filled with another fate loses the light and the
   * mark of the one before.
   */
  private showReadiness(isReady: boolean): void {
    this.activeBtn.visible = isReady;
    this.SetLight('yuanfen', this, isReady);
    this.SetRedPoint(this.activeBtn, isReady, this.activeBtn.width - 16, -4);
  }
}

/**
 * Sorts a copy, since the array belongs to the fate. The owner comes first and the others follow
 * by rising id.
 */
function headsOf(heroTypes: readonly number[], first: number): readonly number[] {
  if (!first) return heroTypes;
  return [...heroTypes].sort((a, b) => Number(b === first) - Number(a === first) || a - b);
}
