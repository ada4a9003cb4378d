import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { p_kv } from '#core/net/sharedRecords';
import { compareStatus, MissionStatus } from '#modules/start/mission/missions';
import type { m_main_battle_info_toc } from './guaJiMessages.ts';

/** For passes and chapters with the states of their rewards. */
const byState = (a: p_kv, b: p_kv) => compareStatus(a.val, b.val) || a.key - b.key;

const { cfg_main_battleCache: passes, cfg_main_battle_groupCache: chapters } = ConfigManager;

/** How far the role has come in the campaign: passes, their chapters and rewards. */
export class CampaignProgress {
  /** Chapters and the states of their rewards. */
  chapter_info_list: p_kv[] = [];
  private _main_battle_info: m_main_battle_info_toc | null = null;

  get main_battle_info(): m_main_battle_info_toc | null {
    return this._main_battle_info;
  }

  set main_battle_info(info: m_main_battle_info_toc | null) {
    this._main_battle_info = info;
    info?.pass_status.sort(byState);
  }

  // ---- passes ----

  /** The last pass won; 1 before the server has told. */
  get curPass(): number {
    return this._main_battle_info?.cur_pass ?? 1;
  }

  /** The pass that is fought next. Between two chapters it stays the old one until the new chapter is opened. */
  get curGuajiPass(): number {
    const info = this._main_battle_info;
    return info ? info.cur_pass + (info.need_new_chapter ? 0 : 1) : 1;
  }

  get main_battle(): ConfigManager.cfg_main_battle | undefined {
    return passes.get(this.curGuajiPass);
  }

  /** The pass to which the idle heroes march: the next one, or the very last one when all are won. */
  get idlePass(): ConfigManager.cfg_main_battle | undefined {
    return this.main_battle ?? passes.get(this.curPass);
  }

  /** Whether there is a pass after the present one. After the very last one there is no chapter to open either. */
  get hasNextPass(): boolean {
    return passes.has(this.curPass + 1);
  }

  /** The role level that the next pass asks for. */
  get needLevel(): number {
    return (this._main_battle_info && this.main_battle?.need_level) ?? 1;
  }

  /** Whether a fight may be skipped at all: some passes have to be watched. */
  canSkipPass(matchType: number): boolean {
    return matchType !== GameConst.MATCH_TYPE_MAIN_BATTLE || this.main_battle?.is_skip !== 1;
  }

  // ---- chapters ----

  get isNeedNewChapter(): boolean {
    return this._main_battle_info?.need_new_chapter ?? false;
  }

  /** Whether the player can open the next chapter, and the map has a city for it. */
  get isCityDue(): boolean {
    return this.isNeedNewChapter && ConfigManager.cfg_world_cityCache.has(this.curChapter + 1);
  }

  get curChapter(): number {
    return (this._main_battle_info && this.idlePass?.group) ?? 1;
  }

  /** The last chapter whose passes are all won. */
  get curPassChapter(): number {
    const next = passes.get(this.curPass + 1);
    return next ? next.group - 1 : (passes.get(this.curPass)?.group ?? 0);
  }

  /** How many passes the chapter of a pass has. */
  static getGroupMaxProgress(pass: number): number {
    return passesOf(passes.get(pass)?.group ?? 0).length;
  }

  /** How many passes of the present chapter are won. */
  getGroupCurProgress(): number {
    const won = passesOf(this.curChapter).filter((pass) => pass < this.curGuajiPass);
    return won.length + (this.isNeedNewChapter ? 1 : 0);
  }

  /** Whether the fog over a chapter's land is gone. */
  isUnShowMiwu(chapter: number): boolean {
    return this.curChapter > chapter;
  }

  /** Whether the player is fighting for a city; each chapter has one. After the very last pass, all are his. */
  isFoughtFor(cityId: number): boolean {
    return cityId === this.curChapter && this.main_battle !== undefined;
  }

  /** Whether the player has taken a city. The fog may be gone from others, too. */
  isOwn(cityId: number): boolean {
    return cityId <= this.curChapter && !this.isFoughtFor(cityId);
  }

  // ---- rewards ----

  getPassRewardList(): p_kv[] {
    return this._main_battle_info?.pass_status ?? [];
  }

  /** The reward for winning a pass, with its state; null if there is none. */
  getPassReward(pass: number): p_kv | null {
    const rewards = ConfigManager.cfg_main_battle_fetchCache;
    return this.getPassRewardList().find(({ key }) => rewards.get(key)?.pass_id === pass) ?? null;
  }

  /** The first reward for a pass that the player hasn't taken. */
  getShowPassRewardInfo(): p_kv | null {
    return this.getPassRewardList().find(({ val }) => val !== MissionStatus.Taken) ?? null;
  }

  get numOfChapterReward(): number {
    return this.chapter_info_list.filter(({ val }) => val === MissionStatus.Ready).length;
  }

  /** All chapters with the states of their rewards. */
  getAllChapterStatus(): p_kv[] {
    const known = new Map(this.chapter_info_list.map((entry) => [entry.key, entry]));
    const coming = [...ConfigManager.cfg_main_battle_chapterCache.keys()].filter((id) => !known.has(id));
    return [...known.values(), ...coming.map((key) => new p_kv({ key, val: MissionStatus.Running }))].sort(byState);
  }

  // ---- monsters ----

  /** Adds the models of the monsters in the present chapter to the list. */
  getAllMonsterSkins(skins: string[]): void {
    for (const pass of passesOf(this.curChapter).slice(0, -1)) skins.push(...monsterSkinsOf(pass));
  }

  /** Adds the models of the monsters in the chapter's first pass to the list. */
  getNextMonsterSkins(skins: string[]): void {
    skins.push(...monsterSkinsOf(passesOf(this.curChapter)[0] ?? 0));
  }
}

/** Cells like `415101,2|415102,1`: monsters and how many there are. */
function monsterSkinsOf(pass: number): string[] {
  const entries = passes.get(pass)?.guaji_monsters.split('|') ?? [];
  const monsters = entries.map((entry) => ConfigManager.cfg_monsterCache.get(numberList(entry)[0] ?? 0));
  return monsters.flatMap((monster) => monster?.skin ?? []);
}

/** The passes of a chapter, from the first to the last. */
const passesOf = (chapter: number) => (chapters.get(chapter) ?? []).map(({ id }) => id).sort((a, b) => a - b);
