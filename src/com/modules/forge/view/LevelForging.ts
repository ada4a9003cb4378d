/*
 * Drives the level controls of a forge page: it fills in the texts, shows or hides the buttons and
 * sends the requests for one piece or for all. The page calls setData with the worn set and the
 * chosen piece, and the clicks later work on what was kept from that call. All levels, limits and
 * rows come from ForgeDataCenter under the type given in the terms, which lets one class serve two
 * pages. Before anything is sent, the click handlers go through their reasons to refuse and tell
 * the player the first that applies.
 */
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import type { Button } from '#engine/ui/Button';
import type { Image } from '#engine/ui/Image';
import type { RichText } from '#engine/ui/RichText';
import type { AlertOptions } from '#ui/AlertDialog';
import type { BaseView } from '#ui/BaseView';
import { TipsUtil } from '#ui/TipsUtil';
import type { GoodsVO } from '../../goods/GoodsVO.ts';
import { FightAttrMgr } from '../../hero/FightAttrMgr.ts';
import type { HeroEquipVo } from '../../hero/HeroEquipVo.ts';
import { ForgeDataCenter } from '../ForgeDataCenter.ts';
import type { ForgeSuitEquipView } from './ForgeSuitEquipView.ts';

/** So many levels come with one request for all pieces. */
const levelsAtOnce = 5;

/** What the page has for it. */
interface LevelPage extends BaseView {
  readonly masters: ForgeSuitEquipView;
  readonly curAttrValueHtml: RichText;
  readonly nextAttrValueHtml: RichText;
  readonly arrow: Image;
  readonly maxLvIcon: Image;
  readonly oneBtn: Button;
  readonly onekeyBtn: Button;
}

/** How one page differs from the other. */
interface LevelTerms {
  readonly type: number;
  /** How the question whether to raise all pieces can be switched off until tomorrow. */
  readonly question: Partial<AlertOptions>;
  /** A guide that leads through it asks nothing. */
  isGuided?(): boolean;
}

/**
 * Raises equipment level by level, never above the role's own: the common part of the pages for strengthening and for
 * enchanting. Costs are up to the pages.
 */
export class LevelForging {
  /** The chosen piece is at its last level. */
  isMaxLv = false;
  /**
   * The page owns the controls; this class only sets them and listens to them.
   */
  private readonly page: LevelPage;
  private readonly terms: LevelTerms;
  private worn: HeroEquipVo | null = null;
  private piece: GoodsVO | null = null;

  constructor(page: LevelPage, terms: LevelTerms) {
    this.page = page;
    this.terms = terms;
    page.addOnClick(this, page.oneBtn, this.raise);
    page.addOnClick(this, page.onekeyBtn, this.askForAll);
    // Registered on the page with this object as the receiver, like the two clicks above.
    page.addEventListener(ModuleCommand.UPDATE_FORGE_INFO, this, this.celebrateLastLevel);
  }

  private get name(): string {
    return ForgeDataCenter.instance.nameOf(this.terms.type);
  }

  // ---- what is shown ----

  setData(worn: HeroEquipVo, piece: GoodsVO | null): void {
    const { page, terms } = this;
    const { instance } = ForgeDataCenter;
    this.worn = worn;
    this.piece = piece;
    // Settled before the lines below, which all depend on it; without a piece it is false.
    this.isMaxLv = piece !== null && this.isAtLastLevel(piece);
    page.masters.setData(terms.type, worn);
    const level = piece ? instance.levelOf(terms.type, piece) : 0;
    page.curAttrValueHtml.innerHTML = piece ? this.describe(piece, level, `当前${this.name}`) : '';
    // At the last level there is no further row to describe, so the text is emptied and levelRow
    // isn't asked for level + 1.
    page.nextAttrValueHtml.innerHTML = piece && !this.isMaxLv ? this.describe(piece, level + 1, '下一等级') : '';
    page.nextAttrValueHtml.visible = page.arrow.visible = piece !== null && !this.isMaxLv;
    // Depends on the last level alone: without a piece the buttons stay visible, and raise then
    // returns silently.
    page.oneBtn.visible = page.onekeyBtn.visible = !this.isMaxLv;
    page.maxLvIcon.visible = this.isMaxLv;
  }

  private isAtLastLevel(piece: GoodsVO): boolean {
    const { type } = this.terms;
    const { instance } = ForgeDataCenter;
    // At or above the maximum counts as last, so a level beyond the table's end is also treated as
    // finished.
    return instance.levelOf(type, piece) >= instance.getEquipMaxForgeLevel(type, piece.typeId);
  }

  private describe(piece: GoodsVO, level: number, title: string): string {
    // The row belongs to the level asked for, not to the level of the piece: for a piece at 20
    // this runs once with 20 and once with 21.
    const row = ForgeDataCenter.instance.levelRow(this.terms.type, piece, level);
    const attributes = FightAttrMgr.instance.parseAttrVo(row).map(({ name, valString }) => `${name}：${valString}`);
    return [`${title}：${level}`, ...attributes].join('<br/>');
  }

  private celebrateLastLevel(): void {
    // Asks for the level anew instead of using isMaxLv, which is only as recent as the last
    // setData.
    if (this.piece && this.isAtLastLevel(this.piece)) stamp(this.page.maxLvIcon);
  }

  // ---- raising ----

  /** The role's own level is the limit. */
  private isAtLimit(piece: GoodsVO): boolean {
    // Equality is enough to stop: with a role of level 26, a piece at 25 may still grow and one at
    // 26 may not.
    return ForgeDataCenter.instance.levelOf(this.terms.type, piece) >= roleState.myLevel;
  }

  private tellLimit(): void {
    TipsUtil.showTips(`装备${this.name}等级上限为主角等级`);
  }

  private raise(): void {
    const { worn, piece, terms } = this;
    if (!worn || !piece) return;
    // Checked before the role's limit, so a finished piece is called finished even when the role's
    // level would stop it too.
    if (this.isMaxLv) TipsUtil.showTips('已满级');
    else if (this.isAtLimit(piece)) this.tellLimit();
    else ForgeDataCenter.instance.m_equip_reinforce_tos(worn.hero_id, terms.type, piece.oid);
  }

  private askForAll(): void {
    const { worn, terms } = this;
    const openLevel = MiscConst.auto_equips_reinforce_lv_limit;
    // Leaves without a word when nothing is worn. It also keeps the check with every() below from
    // being true for an empty list.
    if (!worn?.isHasEquip) return;
    // Pieces that belong to no hero come with an id of zero or less, and the request for all needs
    // a hero.
    if (worn.hero_id <= 0) TipsUtil.showTips('请先穿戴装备');
    else if (worn.equipList.every((piece) => this.isAtLimit(piece))) this.tellLimit();
    else if (roleState.myLevel < openLevel) TipsUtil.showTips(`${openLevel}级开启一键${this.name}`);
    else if (terms.isGuided?.()) this.raiseAll(worn.hero_id);
    else this.ask(worn.hero_id);
  }

  private ask(heroId: number): void {
    const count = ColorUtil.GetColorHtml(levelsAtOnce, ColorUtil.FONT_GREEN);
    const text = `您确定对武将身上的所有装备进行&nbsp;${count}&nbsp;次${this.name}吗？`;
    // The answer holds on to heroId, so a confirmation raises the hero that was asked about, even
    // if setData has brought another one meanwhile.
    TipsUtil.showDialog(this, text, `一键${this.name}`, () => this.raiseAll(heroId), this.terms.question);
  }

  private raiseAll(heroId: number): void {
    ForgeDataCenter.instance.m_equip_auto_reinforce_tos(heroId, this.terms.type, levelsAtOnce);
  }
}

/** The mark of the last level comes down like a stamp. */
export function stamp(mark: Sprite): void {
  // Ends a stamp that is still running; otherwise two tweens would pull at the same scale.
  Tween.clearAll(mark);
  mark.scale(10);
  // From ten times the size to normal in 450 ms; backOut runs a little past its goal, so the mark
  // shrinks slightly below full size and then settles.
  Tween.to(mark, { scaleX: 1, scaleY: 1 }, 450, { ease: ease.backOut });
}
