/*
 * Draws the screen of the world boss from what RandomBossDataCenter and RankDataCenter hold, and
 * sends the player's attacks, purchases and questions about ranks. Refresh redraws from the stored
 * state, while a timer calls showTime each second to switch between the fight and the countdown.
 * The fields shownHp, rankedSince and wasOpen remember the last state, and comparing them with the
 * new one reveals another boss, another visit or the moment of his arrival. Each has to be
 * compared before it is overwritten.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { GlobalConfig } from '#core/GlobalConfig';
import { roleState, secondsUntil } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { textColor } from '#core/util/palette';
import { TweenUtil } from '#core/util/TweenUtil';
import { EventType } from '#engine/core/EventType';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { engine } from '#engine/Engine';
import { restMs } from '#engine/input/TapSeries';
import { Image } from '#engine/ui/Image';
import { FightDataCenter } from '#modules/campaign/fight/FightDataCenter';
import { SkillItem } from '#modules/heroes/skill/SkillItem';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import type { RankItemVO } from '#modules/people/rank/RankItemVO';
import { SocketCommand } from '#modules/SocketCommand';
import { CommonForeverPrivilegeItem } from '#modules/shop/foreverPrivilege/CommonForeverPrivilegeItem';
import { ForeverPrivilegeVo } from '#modules/shop/foreverPrivilege/ForeverPrivilegeVo';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { DataCenter } from '#modules/start/login/DataCenter';
import { WorldBossFightDialogUI } from '#res/randomBoss/WorldBossFightDialogUI';
import type { GSkeleton } from '#ui/animation/GSkeleton';
import { SkeletonManager } from '#ui/animation/SkeletonManager';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { UIProgressBarEx } from '#ui/controls/UIProgressBarEx';
import { awaitAnswer } from '#ui/dialogs/awaitAnswer';
import { openAsking } from '#ui/dialogs/questions';
import { GameUtil } from '#ui/GameUtil';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { RandomBossDataCenter } from '../RandomBossDataCenter.ts';
import { WorldBossRankScoreItem } from '../view/WorldBossRankScoreItem.ts';

const { RANK_KEY_WORLD_BOSS_HURT_MAX: byPlayer, RANK_KEY_WORLD_BOSS_HURT_ACC: byLegion } = RankKeys;
const bosses = () => RandomBossDataCenter.instance;

/**
 * Rows in the list. The player's own row is looked for among all the rows that came, not just
 * these.
 */
const shownRanks = 10;
const rankHeight = 24;
const lastNamedRank = 100;
const figureScale = 2;
/**
 * Milliseconds for the old boss to shrink and the new one to grow, 900 together.
 */
const change = { away: 600, back: 300 };
/**
 * How far the boss stands from the middle of the screen: above the ranking list during the fight, in the middle before
 * it.
 */
const bossPlace = { fought: -196, awaited: 30 };

/**
 * The free room is divided by this in sizeAt, so it stands for the boss's height while heroImg has
 * scale 1.
 */
const figureHeight = 280;
/** What the upper half of the screen needs above the boss and below his feet. */
const aroundFigure = 320;

const green = (text: string) => ColorUtil.GetColorHtml(text, textColor.goodOnNight);

/** The world boss: how much of it is left, who has hurt it most, and what the player can do about it. */
export class WorldBossDialog extends WorldBossFightDialogUI {
  private hp!: UIProgressBarEx;
  /** The boss's health when it was drawn last; 0 before the first time. */
  private shownHp = 0;
  private figure!: T8AnimationGrp;
  /** The old boss shrinks, and the new one grows in his place. */
  private exchange: Tween | null = null;
  /** The light in which another boss appears. Made at once, since it would load too late. */
  private light!: GSkeleton;
  private skills!: UIList<SkillItem>;
  private ranks!: UIList<WorldBossRankScoreItem>;
  private myRank!: WorldBossRankScoreItem;
  /** The ranking list that the player has chosen: players or legions. */
  private rankKey: number = byPlayer;
  /** The start of the boss's visit that the ranking list belongs to. */
  private rankedSince = 0;
  /** Whether the boss could be fought a second ago. The player may wait here until he comes. */
  private wasOpen = true;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('randomBoss', 'bg_2.jpg');
    this.isChangeTopGoodsShow = true;
  }

  override getShowItemID1(): number {
    return GameConst.ITEM_TYPE_GONG_JI;
  }

  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.txtEndTime, 22, textColor.onNight, 0, 'center');
    this.hp = UIProgressBarEx.SetUIProgressBar(this, this.boxBossHp);
    this.figure = GameUtil.createT8AnimationGrpEmpty(this.heroImg, 0, 0, figureScale);
    this.light = this.bossBox.addChild(SkeletonManager.ins.createSkeleton('BossReload', ESkeletonType.EFFECT, false));
    this.light.visible = false;
    // The light stays hidden between two exchanges: replaceFigure shows and replays it, and the
    // end of the animation hides it again.
    this.light.on(EventType.STOPPED, this, () => {
      this.light.visible = false;
    });
    this.shopBtn.visible = GlobalConfig.showRecharge;
    this.skills = UIList.SetUIList(this, this.bosSkillList, SkillItem);
    this.skills.SetSpace(30);
    this.skills.isBoxCenter = true;
    this.ranks = UIList.SetUIList(this, this.boxRankList, WorldBossRankScoreItem);
    this.ranks.SetRepeat(1, shownRanks);
    this.myRank = this.boxMyRank.addChild(new WorldBossRankScoreItem());
    CommonForeverPrivilegeItem.newInstance(this, ForeverPrivilegeVo.FOREVER_PRIVILEG_BARBARIAN, 16, 184);
    // The countdown needs no message from the server, as each tick compares the stored times with
    // the clock.
    this.timer.loop(1000, this, this.showTime);
  }

  protected override addEvent(): void {
    // Attacks also end while this screen lies behind the fight.
    this.addEventListener(ModuleCommand.UPDATE_WORLD_BOSS_FIGHT_RESULT, this, () => {
      // An attack adds damage, which can change both the states of the rewards and the ranking.
      bosses().m_world_boss_rewards_tos();
      this.askForRanks();
    });
    // High windows have room between the rows.
    this.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, this.spreadRanks);
  }

  private spreadRanks(): void {
    // Divides the height among ten rows and takes off the 24 of a row: a box 300 high leaves 30 -
    // 24 = 6 between rows. Below 240 the gap would be negative, so it becomes 0.
    this.ranks.SetSpace(0, Math.max(0, Math.floor(this.boxRankList.height / shownRanks) - rankHeight));
  }

  private markRewards(): void {
    this.SetRedPoint(this.rewardBtn, bosses().CheckWorldBossRewardPoint(), this.rewardBtn.width - 24, 0);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.fightBtn, this.fight);
    this.addOnClick(this, this.sweepBtn, () => {
      if (this.canAttack()) bosses().m_world_boss_sweep_tos();
    });
    this.addOnClick(this, this.btnMore, this.buyAttack);
    this.addOnClick(this, this.btnItem, () => this.dispatchEvent(ModuleCommand.OPEN_WORLD_BOSS_BUY_DIALOG));
    this.addOnClick(this, this.rankBtn, () => this.dispatchEvent(ModuleCommand.OPEN_WORLD_BOSS_LIST_DIALOG));
    this.addOnClick(this, this.rewardBtn, () => this.dispatchEvent(ModuleCommand.OPEN_WORLD_BOSS_REWARD_DIALOG));
    this.addOnClick(this, this.shopBtn, () => {
      SystemAccess.gotoSystemPanelById(PanelEventConstants.OTHER_SHOP, ShopVO.RANDOM_BOSS_SHOP);
    });
    this.addOnClick(this, this.btnPersonalRank, () => this.chooseRanks(byPlayer));
    this.addOnClick(this, this.btnFamilyRank, () => this.chooseRanks(byLegion));
  }

  override onOpen(): void {
    bosses().m_world_boss_info_tos();
    bosses().m_world_boss_rewards_tos();
    // Shows the stored state without waiting for the two answers. If there is none yet, Refresh
    // stops after showTime.
    this.Refresh();
  }

  protected override Refresh(): void {
    // Comes before the check below, because the layout must be right even when no boss is known.
    // All the later steps need both the info and the monster's row in the table.
    this.showTime();
    const { world_boss_info: info } = bosses();
    const monster = ConfigManager.cfg_monsterCache.get(info?.boss_id ?? 0);
    if (!info || !monster) return;
    this.showCounts();
    this.markRewards();
    this.showBoss(monster);
    // Since rankedSince begins at 0, the first refresh with a real start time comes through here
    // as well and asks for the first ranking list.
    if (info.start_time !== this.rankedSince) this.beginAnew(info.start_time);
    this.showRanks();
  }

  /** Another visit of the boss has begun: its ranking list and its rewards are new. */
  private beginAnew(startTime: number): void {
    this.chooseRanks(this.rankKey);
    // At the first visit onOpen has already asked for the rewards, so only a change from one known
    // visit to the next asks again.
    if (this.rankedSince > 0) bosses().m_world_boss_rewards_tos();
    this.rankedSince = startTime;
  }

  // ---- the boss ----

  private showBoss({ name, hero_id }: ConfigManager.cfg_monster): void {
    // Refresh calls this only after it has found world_boss_info to be set.
    const { boss_hp, boss_max_hp, boss_level, skill_list } = bosses().world_boss_info!;
    // After a drawn value of 900, a value of 400 counts as damage and one of 5000 as another boss.
    // With nothing drawn yet, the boss simply appears, without an exchange.
    const isFirst = this.shownHp === 0;
    // Somebody has killed the boss, and a stronger one has taken his place.
    const isRenewed = !isFirst && boss_hp > this.shownHp;
    if (isFirst) this.hp.SetValue(boss_hp, boss_max_hp);
    else this.hp.SetValueLerp(boss_hp, boss_max_hp, false, 400);
    this.lbBossName.text = `${name} Lv.${boss_level}`;
    // A function, because in an exchange the new skin may be put on only when the old figure has
    // shrunk to nothing.
    const show = () => GameUtil.getHeroSkinByTypeId2(hero_id, this.figure, ESkeletonType.MODEL_ACTION);
    if (isRenewed) this.replaceFigure(this.sizeAt(boss_level), show);
    else if (!this.exchange?.isRunning) {
      // Reached only while no exchange runs. A refresh in the middle of one leaves skin and scale
      // to the tween, which would otherwise be disturbed.
      this.heroImg.scale(this.sizeAt(boss_level));
      show();
    }
    // Stored only now, since isFirst and isRenewed need the value from before.
    this.shownHp = boss_hp;
    this.skills.parameter = {
      skill_id_level_map: new Map(skill_list.map(({ key, val }) => [key, val])),
      isShowName: true,
      isOnlyShowSimpleDesc: true,
      color: textColor.onNightStrong,
    };
    // The list gets the bare ids; their levels travel in the map above.
    this.skills.array = skill_list.map(({ key }) => key);
  }

  /** The boss grows with his level, as far as the upper half of the screen has room. */
  private sizeAt(level: number): number {
    // With a height of 1600 the room is 800 - 320 = 480, which allows 480 / 280 = 1.71. Level 100
    // then gives 1.25, levels up to 40 give 1.1, and those from 200 on give 1.5. The room
    // outweighs the lower limit: a height of 1200 leaves 280, so the scale is 1 at each level.
    const room = this.height / 2 - aroundFigure;
    return Math.min(1.5, room / figureHeight, Math.max(1.1, 1 + 0.0025 * level));
  }

  /**
   * Starts the effects at once, shrinks the figure to 0, puts on the new skin through show while
   * nothing can be seen, and then grows it to the given size.
   */
  private replaceFigure(size: number, show: () => void): void {
    this.ShowEffectCenter('lottery_box0', this.boxBossHp);
    TweenUtil.toScaleAndRevert(this.lbBossName, 1.5, 200, 300);
    this.light.pos(this.heroImg.x, this.heroImg.y - 130);
    this.light.visible = true;
    this.light.replay();
    // The next boss may fall before the last exchange has ended, and two tweens would then set the
    // same scale.
    this.exchange?.clear();
    const onComplete = () => {
      show();
      // The second half goes into the same field, so that showBoss sees an exchange running until
      // the boss is fully grown.
      this.exchange = Tween.to(this.heroImg, { scaleX: size, scaleY: size }, change.back, { ease: ease.backOut });
    };
    this.exchange = Tween.to(this.heroImg, { scaleX: 0, scaleY: 0 }, change.away, { onComplete });
  }

  private showTime(): void {
    const isOpen = bosses().checkIsWorldBossAct();
    this.fightBox.visible = this.boxRank.visible = isOpen;
    this.bossBox.centerY = isOpen ? bossPlace.fought : bossPlace.awaited;
    // The boss has come just now: the list still shows his last visit.
    if (isOpen && !this.wasOpen) this.askForRanks();
    // As wasOpen begins as true, a dialog that opens when the boss is already known to be here
    // doesn't ask for ranks at its first call.
    this.wasOpen = isOpen;
    const { world_boss_info: info } = bosses();
    if (!info) return;
    if (isOpen) {
      this.txtEndTime.innerHTML = `剩余时间：${green(DateUtil.GetDHMS(secondsUntil(info.end_time)))}`;
      return;
    }
    // Counts down to the start in the table, not to info.start_time, which may belong to a visit
    // that is over. The table separates the parts with bars: 12|30 becomes 12:30.
    const start = DateUtil.GetNextTimestamp(MiscConst.world_boss_start_time.replaceAll('|', ':'));
    this.txtEndTime.innerHTML = `距活动开启还剩 ${green(DateUtil.GetHMS(secondsUntil(start)))}`;
  }

  // ---- attacks ----

  private showCounts(): void {
    const price = bosses().getWorldBossBuyNeedGold();
    const attacks = bosses().getWorldBossCanFightTimes();
    this.timesTxt.text = `可御敌次数：${attacks}`;
    // The same limit as in canAttack, which checks it again at the tap.
    this.fightBtn.gray = this.sweepBtn.gray = attacks <= 0;
    this.lbCanBuy.text = `可购买次数：${bosses().checkWorldBossCanBuyTimes()}`;
    // Past the end of the price table the price is undefined. Coin and label are hidden then, so
    // the text set below isn't seen.
    this.imgGold.visible = this.lbBuyNeedMoney.visible = price !== undefined;
    this.lbBuyNeedMoney.text = `x${price}`;
  }

  /**
   * Tells the player itself when no attack is left, so callers only have to stop.
   */
  private canAttack(): boolean {
    const isAble = bosses().getWorldBossCanFightTimes() > 0;
    if (!isAble) TipsUtil.showTips('可御敌次数不足');
    return isAble;
  }

  private fight(): void {
    if (!this.canAttack()) return;
    // The info is surely there after canAttack, because the count is 0 without it.
    const map = ConfigManager.cfg_pvp_mapCache.get(RandomBossDataCenter.WORLD_BOSS_MAP_ID);
    FightDataCenter.instance.m_fight_start_tos(
      GameConst.MATCH_TYPE_WORLD_BOSS,
      bosses().world_boss_info?.boss_id ?? 0,
      { scenename: map?.scenename, targetname: map?.name, finishevent: ModuleCommand.FIGHT_WORLD_BOSS_DATA },
    );
  }

  private buyAttack(): void {
    // Kept from before the request, because a purchase raises buy_times and a later call would
    // give the price of the next attack. The tip has to name what this one cost.
    const price = bosses().getWorldBossBuyNeedGold();
    if (bosses().checkWorldBossCanBuyTimes() <= 0) TipsUtil.showTips('今日可购买次数已用完');
    else if (price === undefined || DataCenter.myGold < price) TipsUtil.ShowPathTypeIdToTips(ItemConst.COST_GOLD, true);
    else if (bosses().m_world_boss_buy_times_tos()) {
      // The tip about the spent gold waits for the server's answer. If the request returns nothing
      // truthy, neither the tip nor the pause for taps follows.
      awaitAnswer(this, SocketCommand.WORLD_BOSS_BUY_TIMES, () => {
        const gold = new Image('common/gold.png');
        gold.size(30, 30);
        TipsUtil.showTipsImg(`消耗x${price}`, gold, ColorUtil.FONT_RED_ITEM);
      });
      // The next attack costs more, and mustn't be bought by a tap that was meant for this one.
      engine.pointer.ignoreLateTaps(restMs);
    }
  }

  // ---- ranks ----

  private chooseRanks(key: number): void {
    // Set first, because showRanks and askForRanks both read it. The stored list of this kind is
    // drawn before a newer one is asked for.
    this.rankKey = key;
    this.btnPersonalRank.selected = key === byPlayer;
    this.btnFamilyRank.selected = key === byLegion;
    this.showRanks();
    openAsking(this, () => this.askForRanks());
  }

  private askForRanks(): void {
    RankDataCenter.instance.m_ranking_list_tos(this.rankKey);
  }

  private showRanks(): void {
    const list = RankDataCenter.instance.getRankVoByID(this.rankKey);
    // An undefined list hasn't come yet, while an empty one is an answer. Both give no rows, so
    // the lines below look at the list itself to tell them apart.
    const rows = list?.item_list ?? [];
    const isByLegion = this.rankKey === byLegion;
    const isOwn = ({ family_id, role_id }: RankItemVO) =>
      isByLegion ? family_id === DataCenter.myFamilyId : role_id === roleState.myRoleID;
    this.spreadRanks();
    this.ranks.array = rows.slice(0, shownRanks);
    // Appears only for a legion list that came without rows, not while it is still awaited.
    this.noFamilyTxt.visible = isByLegion && list !== undefined && rows.length === 0;
    // Searches beyond the ten shown rows, so a player at place 37 still finds his own row if it
    // was sent.
    const own = rows.find(isOwn);
    this.myRank.visible = list !== undefined;
    const name = isByLegion ? DataCenter.myFamilyName || '暂未加入军团' : roleState.myRoleName;
    // The server sends only the first rows: the player's own place comes beside them.
    const place = own?.order_id ?? list?.self_ranking ?? 0;
    // Without an own row, the place and progress that came with the list are used, and 0 if there
    // is no list.
    this.myRank.setMyInfo(placeText(place), name, own?.sort_val ?? list?.self_progress ?? 0);
  }

  protected override leadBack(): void {
    this.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_LILIAN);
  }
}

/**
 * Place 0 means no rank. Place 100 is still written as a number, and 101 becomes 100名以外.
 */
function placeText(place: number): string {
  if (place === 0) return '未上榜';
  return place <= lastNamedRank ? `第${place}名` : '100名以外';
}
