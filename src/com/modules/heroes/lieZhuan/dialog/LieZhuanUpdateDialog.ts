/*
 * Shows one group with its heroes, skills, attributes and total level, and lets the player page
 * through the groups or raise the whole group at once. Only the group's place in the data centre's
 * list is kept; opening and turning set it and then refresh. Heroes and skills are drawn by their
 * own list items, which get their data from here.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { CommonAttrBaseItem } from '#modules/items/common/CommonAttrBaseItem';
import { LieZhuanUpdateDialogUI } from '#res/liezhuan/LieZhuanUpdateDialogUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { UIList } from '#ui/lists/UIList';
import { turnBySwipe } from '#ui/tabs/turnBySwipe';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { BookWork, LieZhuanDataCenter } from '../LieZhuanDataCenter.ts';
import type { LieZhuanVo } from '../LieZhuanVo.ts';
import { LieZhuanRoleListItem } from '../view/LieZhuanRoleListItem.ts';
import { LieZhuanSkillItem } from '../view/LieZhuanSkillItem.ts';

/** A group of biographies; a swipe leads to its neighbours. */
export class LieZhuanUpdateDialog extends LieZhuanUpdateDialogUI {
  /**
   * A place in the list and not the group itself, so a refresh picks up new objects after a
   * message about all groups.
   */
  private selectIndex = 0;
  private progress!: UIProgressBar;
  private attributes!: UIList<CommonAttrBaseItem>;
  private heroes!: UIList<LieZhuanRoleListItem>;
  private skills!: UIList<LieZhuanSkillItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.LIE_ZHUAN_UI_URL}bg_14.jpg`;
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.progress = UIProgressBar.SetUIProgressBar(this, this.bar);
    this.attributes = UIList.SetUIList(this, this.attrBox, CommonAttrBaseItem);
    this.attributes.SetSpace(90, 14);
    this.heroes = UIList.SetUIList(this, this.heroBox, LieZhuanRoleListItem);
    this.heroes.SetRepeat(6, 1);
    this.heroes.isBoxCenter = true;
    this.skills = UIList.SetUIList(this, this.skillBox, LieZhuanSkillItem);
    this.skills.SetSpace(12, 12);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.leftbtn, () => this.turn(-1));
    this.addOnClick(this, this.rightbtn, () => this.turn(1));
    this.addOnClick(this, this.upBtn, this.askForAll);
    this.addOnClick(this, this.openAttrBtn, () =>
      this.dispatchEvent(ModuleCommand.OPEN_LIE_ZHUAN_ATTR_TIPS_DIALOG, this.group),
    );
    turnBySwipe(this, (by) => this.turn(by));
  }

  override onOpen({ group_id: wanted }: Partial<LieZhuanVo>): void {
    const { groups } = LieZhuanDataCenter.instance;
    // findIndex gives -1 for an unknown or missing id, which becomes 0, the first group.
    this.selectIndex = Math.max(
      0,
      groups.findIndex(({ group_id }) => group_id === wanted),
    );
    this.Refresh();
  }

  get pageParam(): LieZhuanVo | null {
    // The group on screen now, which after turning differs from the one the dialog was opened
    // with.
    return this.group;
  }

  /**
   * Leads back to the list of all groups. If it is still open it stays as it is, so that the player goes on where he
   * was.
   */
  protected override leadBack(): void {
    this.dispatchEvent(ModuleCommand.OPEN_LIE_ZHUAN_DIALOG);
  }

  /** Raises all biographies of the group. The player is asked first, as his heroes' stars need the same chips. */
  private askForAll(): void {
    const { group } = this;
    if (!group) return;
    // The id is 0 because the request concerns the whole group and no single hero.
    const raise = () => LieZhuanDataCenter.instance.m_hero_book_operate_tos(BookWork.group, group.group_id, 0);
    const count = ColorUtil.GetColorHtml(String(group.chipsForAll), ColorUtil.FONT_GREEN);
    const text = `将消耗本组武将的&nbsp;${count}&nbsp;个碎片，升星也需要这些碎片。确定升级吗？`;
    // The question comes only if there are chips to spend. Otherwise the request goes out at once.
    if (group.canRaiseRoles)
      TipsUtil.showDialog(this, text, '一键升级', raise, { todayTipKey: 'LieZhuanUpdateDialog' });
    else raise();
  }

  private get group(): LieZhuanVo | null {
    // Null when the list is empty, which callers have to check.
    return LieZhuanDataCenter.instance.groups[this.selectIndex] ?? null;
  }

  private turn(by: number): void {
    const last = LieZhuanDataCenter.instance.groups.length - 1;
    // Turning stops at both ends: with three groups, a step forward from place 2 stays at 2. In an
    // empty list last is -1, and the place remains 0.
    this.selectIndex = Math.max(0, Math.min(last, this.selectIndex + by));
    this.Refresh();
  }

  protected override Refresh(): void {
    const { group } = this;
    if (!group) return;
    const { group_id, bg, attr, roleList, skillList, totalLv, fullLv, canRaiseRoles, isRoleRed } = group;
    this.bgimg.skin = `${UrlConfig.LIE_ZHUAN_UI_URL}${bg}_big.jpg`;
    this.pic.skin = `${UrlConfig.LIE_ZHUAN_UI_URL}book_pic2_${group_id}.png`;
    this.titleImg.skin = `${UrlConfig.LIE_ZHUAN_UI_URL}book_title2_${group_id}.png`;
    // An arrow disappears where there is no neighbour on its side.
    this.leftbtn.visible = this.selectIndex > 0;
    this.rightbtn.visible = this.selectIndex < LieZhuanDataCenter.instance.groups.length - 1;
    this.progress.SetValue(totalLv, fullLv);
    this.attributes.array = attr;
    this.heroes.array = roleList;
    this.skills.array = skillList;
    // The button turns grey by canRaiseRoles but gets its red point by isRoleRed. The two can
    // differ, as chips may suffice for a biography while a hero still needs them for his stars.
    this.upBtn.gray = !canRaiseRoles;
    this.SetRedPoint(this.upBtn, isRoleRed, this.upBtn.width - 20, 0);
  }
}
