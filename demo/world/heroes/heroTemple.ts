/*
 * Lets weaker heroes borrow the level and stage of a main hero by taking a place in his row.
 * Requests go through operate or drag, which change the rows in mains and the places in shares;
 * settle then derives the temple fields, levels and stages of the whole roster from these two
 * lists. Since heroesChanged is also registered with afterwards, sharers keep up with a main hero
 * who grows elsewhere. A borrower's own level and stage are kept in his share until release gives
 * them back. A hero is either a main hero or a sharer, not both.
 */
import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import type { p_hero } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { EHeroTempleOperateType, HeroTemple2DataCenter } from '#modules/heroes/heroTemple2/HeroTemple2DataCenter';
import {
  m_temple_drag_tos,
  m_temple_info_toc,
  m_temple_info_tos,
  m_temple_load_toc,
  m_temple_operate_toc,
  m_temple_operate_tos,
  p_temple_grid,
  p_temple_pos,
} from '#modules/heroes/heroTemple2/heroTemple2Messages';
import { m_common_error_toc } from '#modules/items/common/commonMessages';
import { people } from '../../content/people.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { cellOf, type Price, pay, shortage } from '../costs.ts';
import { refusal } from '../refusal.ts';
import { heroOf, rosterOf, strengthen } from './heroes.ts';
import { changed } from './heroGrowth.ts';

const rows = HeroTemple2DataCenter.MAX_ROW_NUM;
const columns = 4;
/**
 * The ordinal counts opened places over all rows, not within one: the first costs 3 souls or 50
 * gold, the fourth 6 souls or 200 gold.
 */
const soulPrice = (ordinal: number): Price => [GameConst.ITEM_TYPE_TEMPLE_SOUL, 2 + ordinal];
const goldPrice = (ordinal: number) => 50 * ordinal;

/**
 * Row n is mains[n - 1], and a hero_id of 0 marks a row without a main hero.
 */
const templeOf = perPlayer(() => ({
  mains: numbersFrom(1, rows).map((row_id) => new p_temple_pos({ row_id })),
  /** The heroes who share another one's level, with their places. */
  shares: [] as p_temple_grid[],
}));

const infoOf = (player: Player) => {
  const { mains: show_list, shares: load_list } = templeOf(player);
  return new m_temple_info_toc({ max_grid_num: columns, show_list, load_list });
};

/** Gives all heroes in the temple what follows from their places there. Returns those who have changed. */
function settle(player: Player): p_hero[] {
  // One pass is enough whatever the order of the roster, because a main hero never borrows his own
  // level from somebody else.
  const { mains, shares } = templeOf(player);
  return rosterOf(player).filter((hero) => {
    const share = shares.find(({ hero_id }) => hero_id === hero.hero_id);
    // A sharer belongs to the row of his share, anybody else to the row he leads, if there is one.
    const row = mains.find(({ row_id, hero_id }) => (share ? row_id === share.row_id : hero_id === hero.hero_id));
    const main = row && heroOf(player, row.hero_id);
    // The place is coded as 100 times the row plus the grid: 203 is the third place of row 2, and
    // 200 its main hero. A hero without a place gets zeros, which also clears what an earlier
    // place left behind. Level and stage are overwritten for sharers alone.
    const wanted = {
      temple_hero_id: main?.hero_id ?? 0,
      temple_id: row ? 100 * row.row_id + (share?.grid_id ?? 0) : 0,
      ...(share && main ? { level: main.level, stage: main.stage } : {}),
    };
    // Comparing first keeps unchanged heroes from being computed and sent again after every call.
    const isNew = Object.entries(wanted).some(([field, value]) => hero[field as keyof typeof wanted] !== value);
    if (isNew) strengthen(Object.assign(hero, wanted));
    return isNew;
  });
}

const heroesChanged = (player: Player): Message[] => {
  const hero_list = settle(player);
  return hero_list.length > 0 ? [changed(...hero_list)] : [];
};

/** Takes a hero out of the temple, and gives him back his own level and stage. */
function release(player: Player, share: p_temple_grid): void {
  const { shares } = templeOf(player);
  // The share must be an element of this very list: for another object indexOf gives -1, and
  // splice would remove the last share.
  shares.splice(shares.indexOf(share), 1);
  const hero = heroOf(player, share.hero_id);
  // Restores level and stage but not the temple fields; the caller has to run settle for those.
  if (hero) strengthen(Object.assign(hero, { level: share.old_level, stage: share.old_stage }));
}

// ---- what is done in it ----

type Operation = (player: Player, request: m_temple_operate_tos) => Answers;

const unlock: Operation = (player, { row_id, grid_id }) => {
  const { mains } = templeOf(player);
  const row = mains[row_id - 1];
  const lowest = Math.min(...mains.map(({ open_grid_num }) => open_grid_num));
  // A row needs a main hero, opens its places one after another, and may be at most one place
  // ahead of the row with the fewest. If that one has 1 open, a second place can be opened
  // elsewhere, but not a third.
  const isNext = row?.hero_id && row.open_grid_num + 1 === grid_id && grid_id <= Math.min(columns, lowest + 1);
  if (!isNext) return refusal('请先解锁前面的共享位');
  const ordinal = 1 + mains.reduce((sum, { open_grid_num }) => sum + open_grid_num, 0);
  const gold: Price = [ItemConst.COST_GOLD, goldPrice(ordinal)];
  // Gold is tried when the souls don't suffice, and the two are not mixed.
  const payment = pay(player, [soulPrice(ordinal)]) ?? pay(player, [gold]);
  if (!payment) return shortage(player, [gold]);
  row.open_grid_num++;
  return payment;
};

const loadMain: Operation = (player, { row_id, hero_id }) => {
  const { mains, shares } = templeOf(player);
  const hero = heroOf(player, hero_id);
  // An unknown hero has no type to match, so he fails here too and needs no check of his own.
  const isRed = people.some(({ id: type, quality }) => type === hero?.type_id && quality >= ColorUtil.QUALITY_RED);
  if (!isRed || shares.some((share) => share.hero_id === hero_id)) return refusal('该武将不能成为主星位武将');
  const row = mains[row_id - 1];
  const before = mains.find((one) => one.hero_id === hero_id);
  if (!row) return refusal('没有该星位');
  // Otherwise the other row would have no main hero, and those who share there nobody to share with.
  if (before && row.hero_id === 0) return refusal('该武将已经在别的主星位上');
  // Two main heroes change places: the one displaced moves to the row that the other leaves. If
  // the newcomer led no row, the displaced hero just drops out, and the sharers of the row follow
  // the new one.
  if (before) before.hero_id = row.hero_id;
  row.hero_id = hero_id;
  return [];
};

/**
 * Grid 0 stands for the main hero in temple_id, so shared places begin at 1.
 */
const isUnlocked = ({ open_grid_num }: p_temple_pos, grid: number) => grid >= 1 && grid <= open_grid_num;

const cannotShare = () => refusal('此共享位不能装载该武将');

const loadShare: Operation = (player, { row_id, grid_id, hero_id }) => {
  const { mains, shares } = templeOf(player);
  const row = mains[row_id - 1];
  const hero = heroOf(player, hero_id);
  // Hero ids begin at 1, so an empty or unknown row finds nobody and is refused below.
  const main = heroOf(player, row?.hero_id ?? 0);
  if (!hero || !main || !row) return cannotShare();
  const hasPlace = [...mains, ...shares].some((one) => one.hero_id === hero_id);
  const isTaken = shares.some((one) => one.row_id === row_id && one.grid_id === grid_id);
  if (hasPlace || isTaken || !isUnlocked(row, grid_id)) return cannotShare();
  // Level and stage have to be noted before heroesChanged runs, as settle overwrites them with
  // those of the main hero.
  const share = new p_temple_grid({
    grid_id,
    hero_id,
    row_id,
    old_level: hero.level,
    old_stage: hero.stage,
    new_level: main.level,
    new_stage: main.stage,
  });
  shares.push(share);
  return [...heroesChanged(player), new m_temple_load_toc({ load_grid: share })];
};

const unloadShare: Operation = (player, { hero_id }) => {
  const share = templeOf(player).shares.find((one) => one.hero_id === hero_id);
  if (!share) return refusal('卸载武将出错,未找到武将');
  release(player, share);
  const hero = heroOf(player, hero_id);
  // Clears temple_id and temple_hero_id now that the share is gone, so that the hero sent below is
  // up to date.
  settle(player);
  return hero && changed(hero);
};

/** The number of the newest hero of returning players, for a look at the dialogs. */
const youngest = 20;

const { UNLOCK_GRID, LOAD_MAIN_HERO, LOAD_SHARE_HERO, UNLOAD_SHARE_HERO } = EHeroTempleOperateType;
const operations: Readonly<Record<number, Operation>> = {
  [UNLOCK_GRID]: unlock,
  [LOAD_MAIN_HERO]: loadMain,
  [LOAD_SHARE_HERO]: loadShare,
  [UNLOAD_SHARE_HERO]: unloadShare,
};

function operate(player: Player, request: m_temple_operate_tos): Answers {
  const { op_type, row_id, grid_id } = request;
  // Operations may return one message or several, and flat makes a list of either. An unknown
  // op_type ends as a refusal.
  const done = [operations[op_type]?.(player, request) ?? refusal('无法操作')].flat();
  // After an error no confirmation follows, so the client isn't told of a change that didn't
  // happen.
  if (done.some((answer) => answer instanceof m_common_error_toc)) return done;
  // The client takes an unlocked place from the answer itself.
  const told = op_type === UNLOCK_GRID ? [] : [infoOf(player)];
  return [...done, new m_temple_operate_toc({ op_type, row_id, grid_id }), ...told];
}

function drag(player: Player, request: m_temple_drag_tos): Answers {
  const { row_id, grid_id, target_row_id, target_grid_id } = request;
  const { mains, shares } = templeOf(player);
  const at = (row: number, column: number) => shares.find((one) => one.row_id === row && one.grid_id === column);
  const moved = at(row_id, grid_id);
  // Looked up before anything moves; afterwards the search would find the moved share itself on
  // the target place.
  const other = at(target_row_id, target_grid_id);
  const target = mains[target_row_id - 1];
  if (!moved || !target?.hero_id || !isUnlocked(target, target_grid_id)) return refusal('请先解锁此共享位.');
  Object.assign(moved, { row_id: target_row_id, grid_id: target_grid_id });
  // A hero on the target place goes to the one that became free. Both keep old_level and
  // old_stage, so a later release still returns their own.
  if (other) Object.assign(other, { row_id, grid_id });
  return [...heroesChanged(player), infoOf(player)];
}

/** The temple of heroes: whoever has a place there shares the level of its main hero. */
export const heroTemple = feature()
  .system(id.HERO_TEMPLE, { name: '占星台', about: '新将入星位，共享主将等级。', level: 60, announced: 30 })
  .table(
    tables.cfg_temple_grid,
    numbersFrom(1, rows * columns).map((ordinal) => ({
      id: ordinal,
      cost_item: cellOf(soulPrice(ordinal)),
      cost_gold: goldPrice(ordinal),
    })),
  )
  .habit(
    ...[1, 2].flatMap((row_id) => [
      new m_temple_operate_tos({ op_type: LOAD_MAIN_HERO, row_id, hero_id: row_id }),
      new m_temple_operate_tos({ op_type: UNLOCK_GRID, row_id, grid_id: 1 }),
    ]),
    new m_temple_operate_tos({ op_type: LOAD_SHARE_HERO, row_id: 1, grid_id: 1, hero_id: youngest }),
  )
  .answer(m_temple_info_tos, (_, player) => infoOf(player))
  .answer(m_temple_operate_tos, (request, player) => operate(player, request))
  .answer(m_temple_drag_tos, (request, player) => drag(player, request))
  // A hero who shares grows whenever his main hero does.
  .afterwards(heroesChanged)
  .opensWith(ModuleCommand.OPEN_HERO_TEMPLE2_SELECT_MAIN_HERO_DIALOG, () => new p_temple_pos({ row_id: 1 }))
  .opensWith(ModuleCommand.OPEN_HERO_TEMPLE2_SELECT_HERO_DIALOG, () => new p_temple_grid({ row_id: 1, grid_id: 1 }))
  .opensWith(
    ModuleCommand.OPEN_HERO_TEMPLE2_LOAD_HERO_SUCCESS_DIALOG,
    () => new p_temple_grid({ row_id: 1, hero_id: youngest, old_level: 1, new_level: 92, new_stage: 44 }),
  )
  .opensWith(ModuleCommand.OPEN_HERO_TEMPLE2_UN_LOAD_HERO_DIALOG, () => {
    // The temple of a test account is empty, so the dialog gets a hero here.
    HeroDataCenter.instance.getHero(youngest)!.temple_hero_id = 1;
    // The old level of 1 is the one that rosterOf gives the last two heroes of a returning player.
    return new p_temple_grid({ row_id: 1, grid_id: 1, hero_id: youngest, old_level: 1 });
  });
