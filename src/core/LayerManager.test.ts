/*
 * Sends fights through `LayerManager` with small test doubles in `hooks`, and checks what comes
 * out and in which order. The doubles and the bus listeners write into one list, `story`, which
 * the tests compare with the expected sequence. The current fight and the hooks outlive a test, so
 * the set-up provides fresh hooks, and the clean-up destroys the fight and puts the former hooks
 * back.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { startStage } from '#test/testStage';
import { GameConst } from './constants/GameConst.ts';
import { DispatchManager } from './DispatchManager.ts';
import { type BattleHolder, type FightRecord, hooks } from './hooks.ts';
import { LayerManager } from './LayerManager.ts';

const { MATCH_TYPE_ARENA: ARENA, MATCH_TYPE_CONTEST: CONTEST } = GameConst;
const higherParts = { ...hooks };

const fightOf = (match_type: number) => ({ match_type }) as FightRecord;

/** The bus events and calls that showing fights leads to. */
let story: unknown[] = [];

class Battle implements BattleHolder {
  fight_data: FightRecord | null = null;
  destroyed = false;
  isAutoFight = false;
  isRepeated = false;

  /**
   * `runningFight` compares the match type of this record, so a battle that didn't keep it would
   * not count as running.
   */
  setInfo(record: FightRecord): void {
    this.fight_data = record;
  }

  sound(): void {}
  reback(): void {
    story.push('reback');
  }

  destroy(): void {
    this.destroyed = true;
  }
}

beforeEach(() => {
  startStage();
  story = [];
  hooks.createBattle = () => new Battle();
  hooks.fights = {
    FIGHT_DATA_MAP: new Map(),
    FIGHT_DATA_CACHE: new Map(),
    isInFight: false,
    isOver: false,
    isManuChange: false,
    checkMultiFight() {},
    updateNewIndex() {},
  };
  hooks.tips = {
    showTips: (text) => story.push(text),
    showDialog() {},
    onceOpenUI: (event, data, delay) => story.push([event, data, delay]),
    clearPopUpWindows() {},
    awaitScript: () => false,
  };
  // The bus spreads an array over the listener's arguments: `[record, 0, 1]` is noted as `[event,
  // record, 0, 1]`, a single value as `[event, value]`.
  for (const event of ['AUTO_MATIC_MAIN_TAB_CHANGER', 'DESTROY_MAP', 'MULTI_ENTER_FIGHT', 'FIGHT_REVIEW'] as const) {
    DispatchManager.addEventListener(event, null, (...data: unknown[]) => story.push([event, ...data]));
  }
});

afterEach(() => {
  // `currentMap` is static. A fight left in it would be destroyed by the next test's first
  // `runMap` and add a `DESTROY_MAP` to that story.
  LayerManager.destroyMap(1);
  Object.assign(hooks, higherParts);
});

test('a fight takes the place of the one before; without a record the idle screen comes back', () => {
  LayerManager.runMap(true, { mapId: fightOf(ARENA) });
  expect([LayerManager.runningFight(ARENA), LayerManager.isInAutoFight()]).toEqual([false, true]);
  LayerManager.runMap(false, { mapId: fightOf(ARENA), destroytype: 2 });
  expect([LayerManager.runningFight(ARENA), LayerManager.isInAutoFight()]).toEqual([true, false]);
  LayerManager.runMap(false);
  expect(LayerManager.currentMap).toBeNull();
  // Three calls, but two destructions: the first `runMap` found no fight to destroy.
  expect(story).toEqual([['DESTROY_MAP', 2], ['DESTROY_MAP', 1], ['AUTO_MATIC_MAIN_TAB_CHANGER']]);
});

test('the player goes back to an unfinished fight, left or still shown', () => {
  expect(LayerManager.rebackFight(ARENA)).toBe(false);
  const info = fightOf(CONTEST);
  hooks.fights.FIGHT_DATA_MAP.set(CONTEST, { info, stepindex: 3, roundindex: 2, turnindex: 1, time: 900, leftime: 0 });
  expect(LayerManager.rebackFight(CONTEST)).toBe(true);
  expect(story).toEqual(['现在切换到未完成战斗', ['MULTI_ENTER_FIGHT', info, 3, 2, 900, 1]]);
  expect(hooks.fights.isManuChange).toBe(true);

  // Without the saved state, `rebackFight` turns to the fight that is shown, and calls its
  // `reback` instead of entering it anew.
  LayerManager.deleteFightData(CONTEST);
  LayerManager.runMap(false, { mapId: info });
  expect([LayerManager.rebackFight(CONTEST), story.at(-1)]).toEqual([true, 'reback']);
});

test('a fight is reviewed where it is shown, or entered again from its record', () => {
  LayerManager.toReview(ARENA);
  expect(story).toEqual([]);
  const record = fightOf(ARENA);
  hooks.fights = { ...hooks.fights, FIGHT_DATA_CACHE: new Map([[ARENA, record]]) };
  LayerManager.toReview(ARENA);
  // The two `onceOpenUI` calls are noted before this event, so only the last entry is compared.
  expect(story.at(-1)).toEqual(['MULTI_ENTER_FIGHT', record, 0, 1, 0, 0, true]);
  LayerManager.runMap(false, { mapId: record });
  LayerManager.toReview(ARENA);
  expect(story.at(-1)).toEqual(['FIGHT_REVIEW', ARENA]);
});
