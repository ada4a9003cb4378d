/*
 * Plays titles and tactics through in the demo world, mostly by tapping buttons by their text, and
 * then compares points, levels, attributes and red points with what they were before. Values are
 * mostly checked as differences from the start, so the tests don't depend on how far the demo
 * player has come. The last test goes through several systems and checks their way back to the
 * hub.
 */
import { expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { others } from '#demo/world/others';
import { foesOf } from '#demo/world/people/profile';
import { roleOf } from '#demo/world/role';
import { sumOf } from '#demo/world/sides';
import { m_role_attr_change_toc, p_attr_kv } from '#modules/people/role/roleMessages';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { CheerDialog } from '../cheer/dialog/CheerDialog.ts';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { CheerPrefixDataCenter } from './CheerPrefixDataCenter.ts';
import type { CheerPrefixDialog } from './dialog/CheerPrefixDialog.ts';
import { CheerSkillFullDialog } from './dialog/CheerSkillFullDialog.ts';
import { CheerPrefixSkillItem } from './view/CheerPrefixSkillItem.ts';

const demo = useDemoWorld();
const tactics = () => CheerPrefixDataCenter.instance;
/**
 * Works only once the server has told of the tactics; the dialog that `enter` opens asks for them.
 */
const page = (number: number) => tactics().getTypeVo(number)!;
/**
 * One hero is enough to see the effect of a tactic that strengthens all.
 */
const attackOfFirst = () => HeroDataCenter.instance.hero_list[0].fight.attack;

function enter() {
  const game = demo.enter();
  // The demo world counts the power with the first answer.
  game.raise(ModuleCommand.OPEN_CHEER_PREFIX_DIALOG);
  return game;
}

test('a title is earned with power, and brings points for tactics', () => {
  const game = enter();
  const { prefix } = DataCenter;
  const points = tactics().curPoints;
  game.tapOn('晋 升');
  expect([DataCenter.prefix, tactics().curPoints]).toEqual([prefix + 1, points + 8]);
  expect(game.texts).toEqual(expect.arrayContaining(['新头衔', '全体攻击']));
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_CHEER_PREFIX_DIALOG);
  // The new points call from the tactics.
  game.tapOn('头衔');
  // The second attempt lacks power, so the title stays one above the start and a hint appears
  // instead.
  game.tapOn('晋 升');
  expect(DataCenter.prefix).toBe(prefix + 1);
  expect(game.texts).toContain('战力不足, 不可晋升');
});

test('against players, the side with the higher title strikes harder, as the page of titles says', () => {
  const { player } = demo.enter();
  const rival = others[3];
  /** The rival's value when the player's title is `lead` ranks higher than his. */
  const rivalAt = (lead: number, key: 'hp' | 'attack') => {
    // Sets the title in the demo world's role directly, so the same rival can be measured at
    // different distances.
    roleOf(player).attr.prefix = rival.prefix + lead;
    return sumOf(foesOf(player, 0, rival), key);
  };
  // At -1 the rival ranks one title higher, and his attack is about 1.2 times what it is at equal
  // titles.
  expect(rivalAt(-1, 'attack') / rivalAt(0, 'attack')).toBeCloseTo(1.2, 2);
  // Here the player leads, which shows in the rival's hp: 1200 at equal titles would become about
  // 1000.
  expect(rivalAt(0, 'hp') / rivalAt(1, 'hp')).toBeCloseTo(1.2, 2);
});

test('the red point goes out with the new title, whichever attribute the server tells first', () => {
  const game = enter();
  const isCalling = () => RedPointMgr.ins.getRedNum(id.CHEER_PREFIX, 0);
  expect(isCalling()).toBe(1);
  const power = 6;
  const prefix = 38;
  const changes = [
    new p_attr_kv({ key: power, val: DataCenter.myPower + 1 }),
    new p_attr_kv({ key: prefix, val: DataCenter.prefix + 1 }),
  ];
  // Both changes travel in one message, the power first. One more point of power is too little for
  // the title after the new one, so the red point has to go out.
  game.server.push(new m_role_attr_change_toc({ changes }));
  game.stage.wait(100);
  expect(isCalling()).toBe(0);
});

test('points make tactics stronger, open what grows from them, and come back', () => {
  const game = enter();
  game.tapOn('阵型基础');
  const points = tactics().curPoints;
  const attack = attackOfFirst();
  // The last item found is the root, as the check of `root!.isMax` further down confirms.
  game.tap(game.findAll(CheerPrefixSkillItem).at(-1));
  for (let level = 0; level < 5; level++) game.tapOn('升 级');
  // The skill's last level shows in a dialog without that button. When the dialog closes, three newly opened skills
  // flash.
  expect(game.texts).not.toContain('升 级');
  const news = () => page(1).showSkillList.filter((skill) => skill?.showEffect).length;
  // The dialog for the last level is still open, so the marks on the three tactics haven't been
  // used up yet.
  expect(news()).toBe(3);
  game.findAll(CheerSkillFullDialog)[0].close();
  game.stage.wait(500);
  expect(news()).toBe(0);
  // Five levels at one point each: 5 spent on the page, and 5 fewer to spend.
  expect([page(1).use_opints, page(1).root!.isMax, tactics().curPoints]).toEqual([5, true, points - 5]);
  expect(attackOfFirst()).toBe(attack + 350);
  // The root and the three tactics that grow from it.
  expect(page(1).showSkillList.filter((skill) => skill?.isOpen)).toHaveLength(4);

  // Without `is_all`, this resets page 1 and the pages after it.
  tactics().m_prefix_skill_reset_tos(false, 1);
  game.server.finish();
  expect([page(1).use_opints, page(1).root!.lv, tactics().curPoints]).toEqual([0, 0, points]);
  expect(attackOfFirst()).toBe(attack);
  // With the points back and the root at level 0 again, a tactic can be raised, so the page calls
  // once more.
  expect(RedPointMgr.ins.getRedNum(id.CHEER_PREFIX, 1)).toBe(1);
});

test.each([
  ['titles', ModuleCommand.OPEN_CHEER_PREFIX_DIALOG],
  ['fates', ModuleCommand.OPEN_BUDDY_DIALOG],
  ['biographies', ModuleCommand.OPEN_LIE_ZHUAN_DIALOG],
] as const)('the way back from %s leads to the hub of the companions only once that is open', (_, event) => {
  const game = demo.enter();
  const isOpen = vi.spyOn(SystemAccess, 'isOpen');
  const leadsToHub = (isHubOpen: boolean) => {
    // Only the answer for the hub varies; every other system counts as open, so that a lock can't
    // get in the way.
    isOpen.mockImplementation((system) => system !== id.CHEER || isHubOpen);
    game.raise(event);
    const [page] = game.findAll(BaseDialog);
    // The cast only gives access to `topIns`; for fates and biographies the dialog is of another
    // class.
    game.tap((page as CheerPrefixDialog).topIns.closeBtn);
    const hub = game.findAll(CheerDialog).length;
    // Clears the screen, so that the second run finds its own dialog first and doesn't count an
    // earlier hub.
    game.closeDialogs();
    return hub;
  };
  expect([leadsToHub(false), leadsToHub(true)]).toEqual([0, 1]);
  // Otherwise the faked answers would last into the next row of the table.
  isOpen.mockRestore();
});
