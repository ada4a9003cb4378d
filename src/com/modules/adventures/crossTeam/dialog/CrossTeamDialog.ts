/*
 * Lets the player choose a boss and then create, join or reopen a team. A tab sets the kind and
 * fills the boss list; choosing in that list runs showBoss, which stores the boss that the buttons
 * work with. Refresh draws the team, attempts and red dots from CrossTeamDataCenter and goes
 * through showBosses again, which keeps the chosen boss across updates. Until bossinfo has come,
 * the empty state of showNobody stays on screen.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ItemConst } from '#core/constants/ItemConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { WelfareConst } from '#core/constants/WelfareConst';
import type { DataOf } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { CrossTeamUI } from '#res/crossTeam/CrossTeamUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { GameUtil } from '#ui/GameUtil';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { BossKind, BossStatus, CrossTeamDataCenter, Operation, type TeamBoss } from '../CrossTeamDataCenter.ts';
import { BossItem } from '../view/BossItem.ts';

const { CROSS_TEAM } = PanelEventConstants;
const helpPage = 80;
const rewardScale = 0.8;

const teamBoss = () => CrossTeamDataCenter.instance;

/** The bosses that teams fight, and the ways into a team. */
export class CrossTeamDialog extends CrossTeamUI {
  /** The player came from the rewards for first victories, and goes back there. */
  private isFromRewards!: boolean;
  /**
   * Null until a boss is chosen, and again when a kind has no bosses, so the button handlers have
   * to allow for it.
   */
  private boss: TeamBoss | null = null;
  /**
   * Remembers the tab's kind, so that Refresh can list the same bosses again.
   */
  private kind: number = BossKind.Normal;
  private bosses!: UIList<BossItem>;
  private rewards!: UIGoodsListViewH;
  private portrait!: T8AnimationGrp;

  protected override initData(param: DataOf<typeof ModuleCommand.OPEN_CROSSTEAM_DIALOG>): void {
    // The presence of the key decides; a PanelLink or null leads back the usual way.
    this.isFromRewards = param !== null && 'isFromRewards' in param;
    this.panelBgURL = UrlConfig.getResUIUrl('crossTeam', 'a5.jpg');
    // Asked for as the screen opens, because btnshoutong leads nowhere until a first-pass team is
    // known.
    teamBoss().m_team_boss_operate_tos(Operation.LineUps);
  }

  protected override initUI(): void {
    this.portrait = GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.MODEL_LIHUI, this.bgboss, 0, 0, 0.85);
    this.bosses = UIList.SetUIList(this, this.bossbox, BossItem, this.showBoss, false);
    this.bosses.SetSpace(4);
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardbox, 'center', GoodsItem, rewardScale);
    this.btnpaihang.visible = !GlobalConfig.is_ios_shenhe;
    this.btnjiacheng.visible = GlobalConfig.showRecharge;
    // Needs the portrait and the reward list to exist already, and must come before the tabs:
    // selecting a tab can choose a boss, which a later call would wipe out again.
    this.showNobody();
    const tabs = UITab.SetUITab(this, this.p_tab, TabPageWItem, null, ({ childId }) => this.showKind(childId), false);
    tabs.SetTabSize(150, 60);
    tabs.SetSpace(8);
    tabs.array = [UITab.GetItemData(BossKind.Normal, '普 通'), UITab.GetItemData(BossKind.Elite, '精 英')];
    // Once every normal boss is passed, the screen starts on the second tab, with the elite
    // bosses; a single one not yet passed keeps it on the first.
    const areNormalsPassed = ConfigManager.cfg_team_bossnormal.every((boss) => teamBoss().isPassed(boss));
    tabs.selectedIndex = areNormalsPassed ? 1 : 0;
    // Opening this screen is enough to clear the red dot of its entry.
    RedPointMgr.ins.SetRedData(CROSS_TEAM, CrossTeamDataCenter.SUB_ID_ENTRY, 0);
  }

  protected override addClick(): void {
    const command = ModuleCommand;
    this.addOnClick(this, this.btncreateteam, this.createTeam);
    this.addOnClick(this, this.btnjointeam, this.join);
    this.addOnClick(this, this.btnteam, this.join);
    this.addOnClick(this, this.btnunlock, () => {
      if (this.boss) this.dispatchEvent(command.OPEN_CROSSTEAM_UNLOCK_DIALOG, this.boss);
      else TipsUtil.showTips('请先选择要单人解锁的BOSS');
    });
    this.addOnClick(this, this.btnshouce, () => {
      this.dispatchEvent(command.OPEN_CROSS_BOOK_DIALOG, this.boss?.boss_id ?? 0);
    });
    this.addOnClick(this, this.btnshoutong, () => {
      // With no boss chosen the id is 0. The first-pass dialog then finds no such boss and begins
      // with its first team.
      if (!teamBoss().hasFirstPassTeam()) TipsUtil.showTips('还没有过首通队伍');
      else this.dispatchEvent(command.OPEN_CROSS_FIRST_PASS_DIALOG, this.boss?.boss_id ?? 0);
    });
    this.addOnClick(this, this.btnjrsh, () => teamBoss().m_team_boss_operate_tos(Operation.Gains));
    this.addOnClick(this, this.logBtn, () => {
      // Cleared here without asking the server. It has to happen before UPDATE_BOSS_INFO, or
      // listeners would draw the dot from the old value.
      teamBoss().has_new_log = 0;
      this.dispatchEvent(command.UPDATE_BOSS_INFO);
      this.dispatchEvent(command.OPEN_CROSS_TEAM_LOG_DIALOG);
    });
    this.addOnClick(this, this.boxBtn, () => this.dispatchEvent(command.OPEN_CROSS_TEAM_AWARD_DIALOG));
    this.addOnClick(this, this.btnpaihang, () => {
      this.dispatchEvent(command.OPEN_RANK_LIST_DIALOG, RankKeys.RANK_KEY_CROSS_TEAM);
    });
    this.addOnClick(this, this.btnjiacheng, () => this.dispatchEvent(command.OPEN_HELP_DIALOG, helpPage));
    this.addOnClick(this, this.btnadd, () => TipsUtil.ShowPathTypeIdToTips(ItemConst.JINGLI));
  }

  protected override Refresh(): void {
    this.showTeam();
    this.textnum1.text = teamBoss().timesText;
    const { bossinfo, has_new_log } = teamBoss();
    // The player's team and attempts are drawn even without bossinfo; the reward box, the dots and
    // the boss list have to wait for it.
    if (!bossinfo) return;
    const hasBox = bossinfo.offline_rewards.length > 0;
    this.boxBtn.visible = hasBox;
    this.SetRedPoint(this.boxBtn, hasBox, 64, 0);
    this.SetRedPoint(this.logBtn, has_new_log > 0, 64, 0);
    this.SetRedPoint(this.btnshouce, teamBoss().getRewardCount() > 0, 64, 0);
    this.showBosses();
  }

  // ---- bosses ----

  private showKind(kind: number): void {
    // Stored even when nothing can be listed yet, so that the first Refresh with bossinfo shows
    // the tab chosen in the meantime.
    this.kind = kind;
    // Before the first answer, all bosses would look locked.
    if (teamBoss().bossinfo) this.showBosses();
  }

  /** Keeps the chosen boss, or chooses the last one that the player can fight. */
  private showBosses(): void {
    const bosses = CrossTeamDataCenter.bossesOf(this.kind);
    this.bosses.array = bosses;
    if (bosses.length === 0) {
      this.showNobody();
      return;
    }
    // Compares objects, not ids, so it works as long as bossesOf hands out the same config
    // objects. After a change of tab the old boss isn't in the list, and the usual choice below
    // applies.
    const kept = this.boss ? bosses.indexOf(this.boss) : -1;
    if (kept >= 0) {
      this.bosses.choose(kept);
      return;
    }
    const next = bosses.findIndex(({ boss_id }) => teamBoss().getBossStatus(boss_id) === BossStatus.Locked);
    // If the third of five bosses is the first locked one, next is 2 and usual is 1. If the very
    // first is locked, 0 is chosen; if none is, the last. This relies on the list being in the
    // order in which bosses open up.
    const usual = next < 0 ? bosses.length - 1 : Math.max(0, next - 1);
    this.bosses.choose(usual);
    // Scrolls to the boss before the chosen one, if there is one.
    this.bosses.ScrollTo(Math.max(0, usual - 1));
  }

  /**
   * Runs for taps and for choices made by showBosses. A boss that isn't open can still be looked
   * at, but turns grey and hides the ways into a team.
   */
  private showBoss({ data: boss }: UIListItemData<TeamBoss>): void {
    this.boss = boss;
    const isOpen = teamBoss().isCanUnlock(boss);
    this.labelname.text = boss.title;
    this.labelother.text = boss.name;
    this.labeldes.text = boss.desc;
    GameUtil.getHeroSkinByTypeId2(Number(boss.boss_icon), this.portrait);
    this.bgboss.visible = true;
    this.bgboss.gray = !isOpen;
    this.islocked.visible = this.labeltip.visible = !isOpen;
    this.btncreateteam.visible = this.btnjointeam.visible = this.numbox.visible = isOpen;
    this.btnunlock.visible = false;
    this.rewards.array = CrossTeamDataCenter.getRewardsBoss(boss);
  }

  /** What the screen shows while no boss is chosen. */
  private showNobody(): void {
    // With the boss gone, createTeam does nothing, and join shows a hint unless the player already
    // has a team.
    this.boss = null;
    this.bgboss.visible = false;
    this.rewards.array = [];
    this.labelname.text = this.labelother.text = this.labeldes.text = '';
    this.islocked.visible = this.btnunlock.visible = true;
    this.labeltip.visible = this.btncreateteam.visible = this.btnjointeam.visible = this.numbox.visible = false;
  }

  // ---- the player's team ----

  private showTeam(): void {
    const { hasTeam, team } = teamBoss();
    // Roles about whom nothing is known add nothing to the list, so later members move up: if the
    // middle one of three is unknown, the third takes the second line. Lines left over are emptied
    // below.
    const members = (team?.order_list ?? []).flatMap((roleId) => teamBoss().getLeaderInfo(roleId) ?? []);
    const names = [this.roleName1, this.roleName2, this.roleName3];
    const powers = [this.powerTxt1, this.powerTxt2, this.powerTxt3];
    for (const [index, name] of names.entries()) {
      const profile = members[index]?.profile;
      name.text = profile?.role_name ?? '';
      powers[index].text = profile ? StringUtil.powerFormat(profile.power) : '';
    }
    this.teamInfo.visible = hasTeam;
    this.desc.visible = !hasTeam;
  }

  /**
   * An existing team goes before the chosen boss: its room opens even if it fights another one.
   */
  private join(): void {
    if (teamBoss().hasTeam) this.openRoom();
    else if (this.boss) this.dispatchEvent(ModuleCommand.OPEN_CROSSTEAM_JOIN_DIALOG, this.boss.boss_id);
    else TipsUtil.showTips('您还没有加入任何队伍');
  }

  private openRoom(): void {
    const { team } = teamBoss();
    // Checks the team itself, as hasTeam alone doesn't give the room anything to draw.
    if (team) this.dispatchEvent(ModuleCommand.OPEN_CROSSTEAM_CREATE_TEAM_DIALOG, team);
  }

  private createTeam(): void {
    const { boss } = this;
    if (!boss) return;
    const { hasTeam, team, allTimes } = teamBoss();
    // A team for another boss has to be left first, so its room is offered instead. A team for
    // this boss opens at once. Without a team, the attempts left decide whether the player fights
    // for himself or is asked to assist.
    if (hasTeam && team && team.fb_id !== boss.boss_id) {
      const other = ConfigManager.cfg_team_bossCache.get(team.fb_id)?.name ?? '';
      const text = `您已经有队伍挑战BOSS${other}，请先离开队伍才能创建队伍挑战BOSS${boss.name}`;
      TipsUtil.showDialog(this, text, '提示', this.openRoom, { okName: '我的队伍' });
    } else if (hasTeam) {
      this.openRoom();
    } else if (allTimes > 0) {
      this.chooseDifficulty(boss.boss_id, false);
    } else {
      // Opens the same difficulty dialog as above, but marked as assisting.
      const assist = () => this.chooseDifficulty(boss.boss_id, true);
      const firstTimeKey = 'crossteam1';
      TipsUtil.showDialog(this, '挑战次数不足，是否前往助战，助战不获得奖励', '提示', assist, { firstTimeKey });
    }
  }

  private chooseDifficulty(boss_id: number, isAssisting: boolean): void {
    this.dispatchEvent(ModuleCommand.OPEN_CROSSTEAM_DIFFICULTY_DIALOG, { boss_id, isAssisting });
  }

  /**
   * The flag set at opening chooses the way back: to the rewards page the player came from, or to
   * a tab of the main screen.
   */
  protected override leadBack(): void {
    const { OPEN_WELFARE_DIALOG, REQUEST_CHANGER_MAIN_TAB } = ModuleCommand;
    if (this.isFromRewards) this.dispatchEvent(OPEN_WELFARE_DIALOG, { child_id: WelfareConst.CROSS_TEAM });
    else this.dispatchEvent(REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_LILIAN);
  }
}
