/*
 * Shows the record of the player's legion and its standing in the war, and leads to the forms that
 * change it. `onOpen` asks the server for both and draws what is already known. `Refresh` fills in
 * the record and adds the war part once `warView` exists. Names, flag and declaration are edited
 * in `FamilyAlertDialog`, opened by an event with the type of form; levels have a dialog of their
 * own. Rights are checked at the tap as well as when buttons are shown.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameValues } from '#core/GameValues';
import type { p_family_info } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { StringUtil } from '#core/util/StringUtil';
import { FamilyHallPanelUI } from '#res/family/FamilyHallPanelUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { onReturnTo } from '#ui/dialogs/onReturnTo';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilyDataCenter } from '../FamilyDataCenter.ts';
import { FamilyEtcConst } from '../FamilyEtcConst.ts';
import type { m_war_family_view_toc } from '../familyMessages.ts';
import { getPosColor } from '../getPosColor.ts';
import { FamilyAlertDialog } from './FamilyAlertDialog.ts';

const { SUB_ID_FAMILY_HALL } = FamilyDataCenter;
/** Legions of the highest level want this much experience. */
const endless = 99_999_999;
const editGap = 12;

/** The home of the player's legion: how it stands, and the way to what its leaders can change. */
export class FamilyHallDialog extends FamilyHallPanelUI {
  private experience!: UIProgressBar;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('family', 'bg.jpg');
  }

  protected override initUI(): void {
    this.experience = UIProgressBar.SetUIProgressBar(this, this.expBar);
    this.btnLevelUp.visible = !GameValues.isGameVersion;
  }

  protected override addClick(): void {
    const { TYPE_RE_NAME, TYPE_RE_NAME_FLAG, TYPE_NOTICE } = FamilyAlertDialog;
    this.addOnClick(this, this.btnMember, () => this.dispatchEvent(ModuleCommand.OPEN_FAMILY_MEMBER_DIALOG));
    this.addOnClick(this, this.btnLevelUp, this.levelUp);
    this.addOnClick(this, this.btnQuit, this.quit);
    // `isOwner` is read inside the handler, so a change of leader counts from the next tap, even
    // if the button hasn't been redrawn.
    this.addOnClick(this, this.btnEditName, () => this.edit(TYPE_RE_NAME, this.isOwner));
    // The flag itself serves as the button and isn't hidden from members here, so the check in
    // `edit` is what stops them.
    this.addOnClick(this, this.txtFlagName, () => this.edit(TYPE_RE_NAME_FLAG, this.isOwner));
    // Deputies may change the declaration too, while the name and the flag are left to the owner.
    this.addOnClick(this, this.btnEditNotice, () => this.edit(TYPE_NOTICE, FamilyDataCenter.instance.isSecOwner));
    this.addOnClick(this, this.btnLingDi, () => this.dispatchEvent(ModuleCommand.OPEN_WAR_MANOR_DIALOG));
    this.addOnClick(this, this.btnXuanZhan, () => this.dispatchEvent(ModuleCommand.OPEN_FAMILY_XUAN_ZHAN_DIALOG));
    this.addOnClick(this, this.btnGuanZhi, () => this.dispatchEvent(ModuleCommand.OPEN_WAR_POSITION_DIALOG));
    this.addOnClick(this, this.btnDaYing, () => this.dispatchEvent(ModuleCommand.OPEN_FAMILY_CAMP_DIALOG));
  }

  override onOpen(): void {
    FamilyDataCenter.instance.m_family_self_tos();
    FamilyDataCenter.instance.m_war_family_view_tos();
    // The war view is asked for again when the player comes back to this dialog. The legion's own
    // record isn't.
    onReturnTo(this, () => FamilyDataCenter.instance.m_war_family_view_tos());
    this.Refresh();
  }

  private get isOwner(): boolean {
    return FamilyDataCenter.instance.isOwner;
  }

  // ---- how the legion stands ----

  protected override Refresh(): void {
    const legion = FamilyDataCenter.instance;
    const { familyInfo: info } = legion;
    // Stops without a record, and also with one whose level is 0 or not set. What is on screen
    // then stays as it was.
    if (!info?.level) return;
    // The row holds the limits for this level. If there is none, each limit below is shown as 0.
    const row = ConfigManager.cfg_familyCache.get(info.level);
    this.nameTxt.text = `军团名称：${info.family_name}`;
    // Has to follow the new name, whose width decides the place: a text at x 100 that is 220 wide
    // puts the button at 332.
    this.btnEditName.x = this.nameTxt.x + this.nameTxt.width + editGap;
    this.txtFlagName.text = info.flag_name;
    this.levelTxt.text = `${info.level}级`;
    this.showExperience(info.exp, row?.exp_limit ?? 0);
    this.contribTxt.text = `军团贡献：${info.total_contrib}/${row?.contrib_limit ?? 0}`;
    this.ownerTxt.text = `团长：${info.owner_role_name}`;
    this.membersTxt.text = `成员：${info.cur_members}/${row?.max_member ?? 0}`;
    this.powerTxt.text = `战力：${StringUtil.powerFormat(info.power)}`;
    this.noticeTxt.text = info.public_notice;

    this.btnEditNotice.visible = legion.isSecOwner;
    this.btnEditName.visible = this.isOwner;
    this.SetRedPoint(this.btnMember, RedPointMgr.ins.getRedNum(PanelEventConstants.FAMILY, SUB_ID_FAMILY_HALL) > 0);
    this.SetRedPoint(this.btnLevelUp, legion.checkLevelUpRedPoint());
    if (legion.warView) this.showWar(legion.warView);
  }

  private showExperience(value: number, limit: number): void {
    this.experience.SetProgress(value, limit);
    // Below this limit the bar shows the real progress, such as 300 of 1000. From it on, the bar
    // is set again as full and reads `max`, whatever the experience is.
    if (limit < endless) return;
    this.experience.SetValue(limit, limit);
    this.experience.SetValueTxt('max');
  }

  // ---- how it stands in the war ----

  /** Called only when the server has answered: zeros before that would look like a defeat. */
  private showWar(war: m_war_family_view_toc): void {
    const { cur_city_num, max_city_num, cur_assemble_times, max_assemble_times, affairs_level, title_id } = war;
    // Looked up with the level as the server sent it, not with the bounded one used for the
    // picture. There may be no post, for which the text and colour below have a fallback.
    const post = ConfigManager.getWarFamilyTitle(title_id, affairs_level);
    this.citiesTxt.text = `${cur_city_num}/${max_city_num}`;
    // Shows the rallies that are left: 1 used of 3 gives `2/3`. If more were used than the
    // maximum, it shows 0 instead of a negative number.
    this.ralliesTxt.text = `${Math.max(max_assemble_times - cur_assemble_times, 0)}/${max_assemble_times}`;
    // The level becomes part of a picture's name, so it is kept within 1 to 4. Both 0 and 5 lead
    // to picture 1.
    const level = affairs_level >= 1 && affairs_level <= 4 ? affairs_level : 1;
    this.postImg.skin = `family/guan_zhi_${level}.png`;
    this.postTxt.text = post?.name ?? '暂无官职';
    // A post has the colour of its class; without one, the bounded level picks the colour.
    this.postTxt.color = post ? getPosColor(post.class) : ColorUtil.GetQualityToColor(level);
  }

  // ---- what can be done ----

  private edit(type: number, isAllowed: boolean): void {
    if (isAllowed) this.dispatchEvent(ModuleCommand.OPEN_FAMILY_ALERT_DIALOG, { type });
    else TipsUtil.showTips('暂无权限修改！');
  }

  private levelUp(): void {
    // The button isn't hidden from ordinary members by their rank, so they are told here who may
    // raise the level.
    if (!FamilyDataCenter.instance.isSecOwner) TipsUtil.showTips('仅军团长或副团长有权限升级');
    else this.dispatchEvent(ModuleCommand.OPEN_FAMILY_BUILD_LV_UP_DIALOG, { buildType: SUB_ID_FAMILY_HALL });
  }

  private quit(): void {
    const leave = () => FamilyDataCenter.instance.m_family_leave_tos();
    // Does two jobs: it decides whether a question is needed, and its text is added to that
    // question. It is empty unless the player is the last member.
    const loss = lossOf(FamilyDataCenter.instance.familyInfo);
    // Low levels leave without being asked, but not the last member: he gets the question at any
    // level, since more than his membership is at stake.
    if (!loss && roleState.myLevel < FamilyEtcConst.free_quit_level) leave();
    else TipsUtil.showDialog(this, quitQuestion() + loss, '', leave);
  }
}

/** A warning for the last member: when he leaves, his legion is dissolved. */
function lossOf(info: p_family_info | null): string {
  // Covers a missing record too, as undefined isn't 1 either.
  if (info?.cur_members !== 1) return '';
  // Escaped first and coloured afterwards. The other way round, the colour's own markup would be
  // escaped and shown as text.
  const name = ColorUtil.GetColorHtml(HtmlUtil.escape(info.family_name), ColorUtil.FONT_RED);
  return `<br/>军团中已无他人，【${name}】将就此解散！`;
}

function quitQuestion(): string {
  const { free_quit_times, joinIntervalTime } = FamilyEtcConst;
  // Compares the quits so far with the free ones. With 2 free quits, counts of 0 and 1 promise
  // that another legion can be joined at once, and from 2 on the player is warned of the waiting
  // time.
  if (FamilyDataCenter.instance.quit_family_times < free_quit_times) {
    return '主公，是否退出本军团？本次退出军团后，可立即加入其他军团';
  }
  const hours = ColorUtil.GetColorHtml(`${joinIntervalTime}小时`, ColorUtil.FONT_RED);
  return `主公，是否退出本军团？退出军团后${hours}内，不能再加入军团哦！`;
}
