import { battleHooks } from '#battle/battleHooks';
import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { changesWith } from '#core/reading';
import { roleState } from '#core/roleState';
import { guideHooks } from './guideHooks.ts';

/** Guides that lead through the map of the idle world, where the main tabs rest. */
const worldSceneGuides: readonly number[] = [101400, 101401, 109001, 109101, 109201];

/** Screens whose steps may name a hero by type id, for their lists to put first. */
const heroScreens: readonly string[] = ['HeroActListDialog', 'HeroInfoDialog', 'StrongDialog'];

/**
 * The guides that screens of other features ask about ("is this one running?"), and what follows from the running one.
 * The guides of the national war lie between 109000 and 109999.
 */
export class GuideConst {
  static readonly normalRecruitId = 101101;
  static readonly ZHAO_YUN_HELP = 101201;
  static readonly GUA_YU = 101202;
  static readonly allForge = 103101;
  static readonly forgeSuitId1 = 103201;
  static readonly forgeSuitId2 = 103202;
  static readonly mazeGuideId = 105001;
  static readonly arenaId = 106001;
  static readonly huangYueYingGuide = 107201;
  static readonly bingFuId = 108001;
  static readonly warId = 109001;
  static readonly warOpenUIid = 109002;
  static readonly warStopId1 = 109003;
  static readonly warId1 = 109101;
  static readonly warStopId2 = 109103;
  static readonly warId2 = 109201;
  static readonly warStopId3 = 109203;
  static readonly warEndId = 109901;
  static readonly warGx = 109902;
  static readonly warRewardPreview = 109903;
  static readonly tower_guide_id = 110001;
  static readonly zhaoYunGuide = 202103;
  static readonly HERO_UP_STAR = 202104;
  static readonly zhaoYunMount = 202105;

  /** The talk within the opening story's fight, and the one after its closing words. */
  static readonly startPlotId = 400001;
  static readonly startPlotEndId = 400002;
  /** Where that fight takes place. */
  static readonly startPlotPlace = 'hulao';
  /** The heroes who fight there, on the player's side and against him. */
  static readonly startPlotFighters = {
    own: [250501, 220101, 210201, 230301, 230601, 230701],
    foes: [410401, 430101, 420601, 440501, 450701],
  };

  /** The guide for players who do nothing on the main screen, and after how many seconds it comes. */
  static readonly _timingId = 120001;
  static readonly cd = 12;
  /** The guides after lost fights, each for other levels. */
  static readonly _failureID1 = 120101;
  static readonly _failureID2 = 120102;
  static readonly _failureID3 = 120103;

  static readonly zhaoYunTypeId = 230301;
  static readonly huangYueYingId = 260801;
  /** The item that the star-up guide prefers. */
  static readonly ITEM_COMMON_STAR3_HERO = 12000120;

  // ---- what other features tell the guide; each takes it back when its screen goes ----

  /** Whether a fight of the national war is shown. */
  static isWarFight = false;
  /** Whether a developer's panel is open: clicks beside the guide's target do nothing then. */
  static isCmd = false;
  /** Whether a new chapter's city is being opened. */
  static isOpenWarCity = false;
  /** Whether the idle screen's fight button carries a hand. */
  static isTaskEffect = false;

  /** Where the running guide of the national war begins, a multiple of ten; 0 before the first. */
  static curWarType = 0;

  private static _isWorldScene = false;
  private static _newVipHand = false;

  /** Whether the guide leads through the open map of the idle world. */
  static get isWorldScene(): boolean {
    return GuideConst._isWorldScene && worldSceneGuides.includes(guideHooks.running.curGuideId);
  }

  static set isWorldScene(isOpen: boolean) {
    GuideConst._isWorldScene = isOpen;
  }

  /** Whether a hand waits on the recharge tab since the VIP level has grown. */
  static get newVipHand(): boolean {
    return GuideConst._newVipHand;
  }

  static set newVipHand(isWanted: boolean) {
    GuideConst._newVipHand = isWanted;
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_NEW_VIP_HAND);
  }

  // ---- guides that fit the role ----

  /** The guide if it is meant for the role's level, else 0. */
  static checkLevel(id: number): number {
    const levels = ConfigManager.cfg_guide_missionCache.get(id);
    const { myLevel } = roleState;
    return levels && myLevel >= levels.min_level && myLevel <= levels.max_level ? id : 0;
  }

  static get timingId(): number {
    return GuideConst.isWarFight ? 0 : GuideConst.checkLevel(GuideConst._timingId);
  }

  /** The guide that is offered after a lost fight; 0 for none. */
  static get failureID(): number {
    if (GuideConst.isWarFight) return 0;
    return GuideConst.failureIds.find((id) => GuideConst.checkLevel(id) > 0) ?? 0;
  }

  static get failureIds(): readonly number[] {
    return [GuideConst._failureID1, GuideConst._failureID2, GuideConst._failureID3];
  }

  // ---- what the running guide is about ----

  static get isNormalZhaoMu(): boolean {
    return guideHooks.running.curGuideId === GuideConst.normalRecruitId;
  }

  static get isMazeGuide(): boolean {
    return guideHooks.running.curGuideId === GuideConst.mazeGuideId;
  }

  static get isTowerGuide(): boolean {
    return guideHooks.running.curGuideId === GuideConst.tower_guide_id;
  }

  /** Whether the maze guide has come to the tavern. */
  static get isMazeTavern(): boolean {
    return GuideConst.isMazeGuide && guideHooks.running.curStep === 2;
  }

  static get isforgeSuit(): boolean {
    const { curGuideId } = guideHooks.running;
    return curGuideId === GuideConst.forgeSuitId1 || curGuideId === GuideConst.forgeSuitId2;
  }

  /** The hero that lists put first and panels choose, as the guide is about it; 0 for none. */
  static get selectHeroId(): number {
    const step = guideHooks.running.getCurCfg();
    const named = step && heroScreens.includes(step.ui_name) ? Number(step.param) : 0;
    if (ConfigManager.cfg_hero_baseCache.has(named)) return named;
    switch (guideHooks.running.curGuideId) {
      case GuideConst.zhaoYunGuide:
      case GuideConst.HERO_UP_STAR:
      case GuideConst.zhaoYunMount:
        return GuideConst.zhaoYunTypeId;
      case GuideConst.huangYueYingGuide:
        return GuideConst.huangYueYingId;
      default:
        return 0;
    }
  }

  /** The heroes whom the running guide is about on a screen: its rows begin with them. */
  static heroesNamedFor(screen: string): readonly number[] {
    const { curGuideHelper: steps } = guideHooks.running;
    return steps.filter(({ ui_name }) => ui_name === screen).flatMap(({ param }) => numberList(param));
  }

  // ---- the national war ----

  static checkWarGuide(id: number): boolean {
    return Math.floor(id / 1000) === 109;
  }

  static get isWar(): boolean {
    changesWith(ModuleCommand.GUIDE_SKIP);
    return GuideConst.checkWarGuide(guideHooks.running.curGuideId);
  }

  static setWarType(): void {
    if (GuideConst.isWar) GuideConst.curWarType = tutorialOf(guideHooks.running.curGuideId);
  }

  static get warLeftName(): string {
    return warSides().left;
  }

  static get warRightName(): string {
    return warSides().right;
  }

  // ---- traces ----

  static warn(...traces: unknown[]): void {
    if (GlobalConfig.IsDebug && GlobalConfig.isNormalPC) console.warn(...traces);
  }
}

const tutorialOf = (warGuide: number) => Math.floor(warGuide / 10) * 10;

/** The names of both sides in the national war's tutorials. They stay the same through all guides of one tutorial. */
function warSides(): { left: string; right: string } {
  switch (GuideConst.curWarType + 1) {
    case GuideConst.warId:
      return { left: '刘备', right: '黄巾残军' };
    case GuideConst.warId1:
      return { left: '曹操', right: '黄巾残军' };
    case GuideConst.warId2:
      return { left: '诸侯联军', right: '董卓叛军' };
    default:
      return { left: '进攻部队', right: '城池守备军' };
  }
}

const guanYu = 220101;

// Heroes who come to the player's help during fights of the campaign.
battleHooks.lateFighters = [
  { actor: 1, guide: GuideConst.ZHAO_YUN_HELP },
  { actor: 3, hero: guanYu, guide: GuideConst.GUA_YU },
];
