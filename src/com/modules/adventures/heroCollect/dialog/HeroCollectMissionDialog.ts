/*
 * Draws the current day of the collection from HeroCollectDataCenter, which holds the state;
 * little is kept here besides whether the boss has come. Each refresh looks at the status first: a
 * closed event or a pending choice of nation closes the dialog, and otherwise the whole page is
 * drawn anew. Missions and boss share the page and one progress bar, so the order of steps in
 * updateView matters. The mission of the day stands apart, with its own button and hints.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { isOnTop } from '#core/sight';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroFigure } from '#modules/heroes/hero/HeroFigure';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { fetchMission, isReady, MissionStatus } from '#modules/start/mission/missions';
import { HeroCollectMissionDialogUI } from '#res/heroCollect/HeroCollectMissionDialogUI';
import { filesOfHero } from '#ui/animation/filesOfFigure';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { onReturnTo } from '#ui/dialogs/onReturnTo';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { isPrepared } from '../../preFightTerms.ts';
import { EHeroCollectPanelStatus, HeroCollectDataCenter } from '../HeroCollectDataCenter.ts';
import { followTerms, showTerms } from '../view/bossTerms.ts';
import { fightBoss } from '../view/fightBoss.ts';
import { HeroCollectMissionItem } from '../view/HeroCollectMissionItem.ts';

/** Codes of the attributes that are shown with 0 as long as no boss has been beaten. */
const firstAttributes = [11, 12, 21];
/** The space below the missions. */
const missionsEnd = 40;
/**
 * Distances of the boss's box from the top. The second one is also where the box of missions ends
 * when both are shown.
 */
const bossPlaces = { alone: 720, belowMissions: 970 };

/**
 * Looked up at each call, because the boss changes with the server's state. Undefined when there
 * is no state or no row for the boss.
 */
const todaysBoss = () =>
  ConfigManager.cfg_monsterCache.get(HeroCollectDataCenter.instance.m_hero_collect_info_toc?.boss_id ?? 0);

/** A day of the collection: its missions, then its boss, and the attributes that the beaten bosses have brought. */
export class HeroCollectMissionDialog extends HeroCollectMissionDialogUI {
  /**
   * Kept from one refresh to the next, so that the arrival of the boss can be told from his still
   * being there.
   */
  private isBossHere = false;
  private figure!: HeroFigure;
  private rewards!: UIGoodsListViewH;
  private missions!: UIList<HeroCollectMissionItem>;
  private progress!: UIProgressBar;
  private dailyRewards!: UIGoodsListViewH;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('heroCollect', 'bg.jpg');
    this.resName = filesOfHero(todaysBoss()?.hero_id ?? 0);
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.figure = new HeroFigure(this.heroImg, 0.72);
    this.rewards = UIGoodsListViewH.setListView(this, this.itemList, 'center', GoodsItem, 0.86);
    this.missions = UIList.SetUIList(this, this.listMission, HeroCollectMissionItem);
    this.missions.keepPlacesBy(({ id }) => id);
    this.missions.SetSpace(12, 12);
    this.progress = UIProgressBar.SetUIProgressBar(this, this.fightProgressUI);
    this.dailyRewards = UIGoodsListViewH.setListView(this, this.boxDailyRerward, 'left', GoodsItem, 0.72);
    followTerms(this);
    // The player weakens the boss on other screens: when he comes back, the server is asked how strong the boss is now.
    onReturnTo(this, () => {
      if (this.isBossHere) HeroCollectDataCenter.instance.askForBoss();
    });
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnHelpAttr, () => {
      this.dispatchEvent(ModuleCommand.OPEN_HERO_COLLECT_MISSION_ATTR_DIALOG);
    });
    this.addOnClick(this, this.btnFight, () => {
      const { m_hero_collect_info_toc: info } = HeroCollectDataCenter.instance;
      // Goes straight to the fight if the player is prepared. Otherwise, or while no state has
      // come, the tips dialog opens, and the fight can be started from there.
      if (info && isPrepared(info.event_list)) fightBoss();
      else this.dispatchEvent(ModuleCommand.OPEN_HERO_COLLECT_MISSION_TIPS_DIALOG);
    });
    this.addOnClick(this, this.btnFetch, this.takeDaily);
  }

  override onOpen(): void {
    // Tells the queue of pop-ups that this one has been seen, so that the next may follow, even if the player has
    // opened it himself.
    PopUpWindows.clearPopUpWindows(ModuleCommand.OPEN_HERO_COLLECT_MISSION_DIALOG);
    this.Refresh();
  }

  /**
   * May close the dialog instead of drawing it, even during opening, since onOpen calls it too.
   */
  protected override Refresh(): void {
    const { close, select_nation } = EHeroCollectPanelStatus;
    const { status } = HeroCollectDataCenter.instance;
    // The status also reads as closed while the server hasn't sent any state.
    if (status === close) {
      TipsUtil.showTips('活动已结束');
      this.close();
    } else if (status === select_nation) {
      // If the player is busy on another screen, the choice of the next nation waits until he comes here again.
      const isChosenNow = isOnTop(this);
      this.close();
      if (isChosenNow) this.dispatchEvent(ModuleCommand.OPEN_HERO_COLLECT_MISSION_SELECT_NATION_DIALOG);
    } else this.updateView();
  }

  private updateView(): void {
    const center = HeroCollectDataCenter.instance;
    const boss = todaysBoss();
    this.topIns.title = center.getCurrTypeTitle();
    this.txtDay.text = `第${center.m_hero_collect_info_toc?.days ?? 0}天`;
    this.figure.show(boss?.hero_id ?? 0);
    this.txtName.text = boss?.name ?? '';
    // The rewards come from the table of the collection by day, while name and figure come from
    // the monster that the server named.
    this.rewards.array = center.boss ? GoodsVO.parseRewards(center.boss, 'rewards_') : [];
    const missions = center.getMissionList();
    const done = missions.filter(({ status }) => status === MissionStatus.Taken).length;
    // Has to run before the boxes are arranged, because it sets isBossHere, which decides whether
    // the boss's box is visible.
    this.greetBoss(center.status === EHeroCollectPanelStatus.fight_boss);
    // With 4 of 5 rewards taken the missions are visible, and the boss joins them only if he is
    // already there. With 5 of 5 the boss stands alone. A day without missions counts as done, as
    // 0 is not less than 0.
    this.boxMission.visible = done < missions.length;
    this.boxBoss.visible = done >= missions.length || this.isBossHere;
    // The boss may be there while a reward of the missions still waits: then both are shown.
    const isBoth = this.boxMission.visible && this.boxBoss.visible;
    this.boxBoss.top = isBoth ? bossPlaces.belowMissions : bossPlaces.alone;
    // Measured from the lower edge, so the missions end exactly where the boss's box begins.
    this.boxMission.bottom = isBoth ? this.height - bossPlaces.belowMissions : missionsEnd;
    this.missions.array = isBoth ? missions.filter(({ status }) => status !== MissionStatus.Taken) : missions;
    if (this.boxBoss.visible) this.showBoss();
    // Must follow showBoss, which writes to the same bar: when both boxes are visible, the count
    // of the missions is the one that stays.
    if (this.boxMission.visible) this.progress.SetValue(done, missions.length);
    this.updateAllAttr();
    this.updateMissionDaily(center.missionDaily);
  }

  /** The state doesn't tell how strong the boss is, and what weakens him: asks for it as soon as he is there. */
  private greetBoss(isHere: boolean): void {
    const hasCome = isHere && !this.isBossHere;
    // Set before asking. The answer causes another refresh, and if the boss still counted as new
    // there, each answer would lead to the next question.
    this.isBossHere = isHere;
    if (hasCome) HeroCollectDataCenter.instance.askForBoss();
  }

  private showBoss(): void {
    const { m_hero_collect_info_toc: info, status } = HeroCollectDataCenter.instance;
    const isBeaten = info?.is_pass ?? false;
    showTerms(this);
    this.spFinish.visible = isBeaten;
    this.btnFight.visible = !isBeaten && status === EHeroCollectPanelStatus.fight_boss;
    this.SetRedPoint(this.btnFight, this.btnFight.visible, this.btnFight.width - 20, 0);
    // For the boss the bar knows only two values: 0 of 1 until he is beaten, then 1 of 1.
    this.progress.SetValue(Number(isBeaten), 1);
  }

  private updateAllAttr(): void {
    const center = HeroCollectDataCenter.instance;
    // Bosses of earlier days count as beaten, and today's only once the server says so. The
    // attributes of them all are parsed together.
    const won = FightAttrMgr.instance.parseAttrVoList(center.bosses.filter((boss) => center.isBeaten(boss)));
    const shown = won.length > 0 ? won : firstAttributes.flatMap((code) => FightAttrMgr.instance.getAttrVO(code) ?? []);
    this.txtAttrs.text = shown.map(({ name, valStringLimitLen }) => `${name}+${valStringLimitLen}`).join('　');
  }

  // ---- the mission of the day ----

  private updateMissionDaily(mission: p_simp_mission | undefined): void {
    // The wording and the target come from the table, the progress from the server. Without a row
    // the target is 0, so any progress from 0 upwards is drawn green.
    const row = ConfigManager.cfg_hero_collect_halo_missionCache.get(mission?.id ?? 0);
    this.boxDaily.visible = mission !== undefined;
    if (!mission) return;
    const { status, cur_progress, rewards } = mission;
    const target = row?.max_progress ?? 0;
    const color = cur_progress >= target ? ColorUtil.TOTAL_GREEN : ColorUtil.FONT_RED_ITEM;
    this.htmlDaily.innerHTML = `${row?.desc ?? ''}${ColorUtil.GetColorHtml(`(${cur_progress}/${target})`, color)}`;
    this.dailyRewards.array = GoodsVO.GetPItemToVos(rewards);
    this.btnFetch.visible = status !== MissionStatus.Taken;
    // Grey but still visible while the mission is unfinished, since a tap then tells what is
    // missing.
    this.btnFetch.gray = !isReady(mission);
    this.imgFetch.visible = status === MissionStatus.Taken;
    this.SetRedPoint(this.btnFetch, isReady(mission), this.btnFetch.width - 20, 0);
  }

  private takeDaily(): void {
    const { missionDaily } = HeroCollectDataCenter.instance;
    if (!missionDaily) return;
    if (isReady(missionDaily)) fetchMission(MissionConst.MISSION_TYPE_HERO_COLLECT2_DAIYLY, missionDaily.id);
    else this.showConditionTips(missionDaily.id);
  }

  /** Tells which heroes the mission of the day demands, and how strong they must be. */
  private showConditionTips(missionId: number): void {
    const { event_condition = '' } = ConfigManager.cfg_hero_collect_halo_missionCache.get(missionId) ?? {};
    // The condition is text with two bracketed lists, first the heroes and then the demands.
    // Without a second list there is nothing to explain, and a general message has to do.
    const [heroes = '', needs] = event_condition.match(/\[[^\]]*\]/g) ?? [];
    if (!needs) {
      TipsUtil.showTips('任务未完成');
      return;
    }
    // The first number of the demands is skipped; level, stage and star follow, and a missing one
    // counts as 0.
    const [, level = 0, stage = 0, star = 0] = numberList(needs);
    // A hero the player doesn't own is null and so appears in red. An id without a row in the
    // table is left out.
    const names = numberList(heroes).flatMap((typeId) => {
      const cfg = ConfigManager.cfg_hero_baseCache.get(typeId);
      const hero = HeroDataCenter.instance.getHeroByTypeId(typeId);
      const isStrong = hero !== null && hero.level >= level && hero.stage >= stage && hero.star >= star;
      return cfg ? ColorUtil.GetColorHtml(cfg.name, isStrong ? ColorUtil.FONT_GREEN : ColorUtil.FONT_RED_ITEM) : [];
    });
    // Demands of 0 are dropped: level 60, stage 0 and star 5 become "60级5星".
    const height = [`${level}级`, `${stage}阶`, `${star}星`].filter((part) => !part.startsWith('0'));
    TipsUtil.showTips(`${names.join('、')}${height.join('')}可领取`);
  }
}
