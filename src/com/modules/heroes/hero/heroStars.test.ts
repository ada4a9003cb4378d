/*
 * Plays through the hero screens of a demo world: chips are spent on stars or composed into new
 * heroes, and the tests read what the pages then show. Each test enters the world anew, opens a
 * screen and either taps what a player would tap or pushes a message as the server would. Waits
 * let the stage catch up before later taps and readings. Some expectations go to HeroDataCenter,
 * so that the stored heroes are checked as well as the words on the page.
 */
import { expect, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_goods, p_hero } from '#core/net/sharedRecords';
import { refund } from '#demo/world/costs';
import { chipOf, chips } from '#demo/world/items/chips';
import { bagOf, changed } from '#demo/world/items/items';
import { dialogs } from '#engine/ui/dialogs';
import { useDemoWorld } from '#test/demoGame';
import { HeroInfoDialog } from './dialog/HeroInfoDialog.ts';
import { HeroShowDialog } from './dialog/HeroShowDialog.ts';
import { HeroDataCenter } from './HeroDataCenter.ts';
import { HeroDebrisExpendItem } from './HeroDebrisExpendItem.ts';
import { HeroItem } from './HeroItem.ts';
import {
  m_hero_list_toc,
  m_hero_recycle_toc,
  m_hero_update_list_toc,
  m_hero_upgrade_toc,
  m_hero_upgrade_tos,
} from './heroMessages.ts';
import { countOf, openInfo, reads } from './heroScreens.fixture.ts';
import { HeroGainItem } from './view/HeroGainItem.ts';
import { SkillItemWithDesc } from './view/SkillItemWithDesc.ts';

const demo = useDemoWorld();

test('a chip shows as many stars as the card of its hero', () => {
  demo.enter();
  const types = HeroDataCenter.baseCfgHeroArr;
  const starOfChip = ({ hero_chip_id }: ConfigManager.cfg_hero_base) =>
    ConfigManager.cfg_itemCache.get(hero_chip_id)?.star;
  // Both lists keep the order of the hero table, so a mismatch shows at the place of its hero. A
  // type whose chip has no item yields undefined.
  expect(types.map(starOfChip)).toEqual(types.map(({ init_star }) => init_star));
});

test('a star is paid with chips of the player’s choice, and the hero steps forward', () => {
  const game = openInfo(demo.enter(), 1, HeroDataCenter.TAB_STAR);
  const simple = chips.find(({ star }) => star === 2)!;
  // Two-star chips count for half here: the 20 that the star costs take 40 of them, so 110 are
  // more than enough.
  game.server.push(...refund(game.player, [[simple.type_id, 110]]));
  game.stage.wait(400);
  game.tapOn('升 星');
  // Universal chips are proposed.
  reads(game, '选择碎片', '20/20');
  // Tapping chips that are already chosen takes them out again, which is why the count falls to
  // 0/20.
  game.tapOn('万能红将碎片');
  reads(game, '0/20');
  game.tapOn(simple.name);
  reads(game, '20/20', '将消耗2星碎片×40，不可找回');
  game.tapOn(simple.name);
  game.tapOn('万能红将碎片');
  reads(game, '20/20');
  game.tapOn('确 定');
  // When the bag no longer holds the chosen chips, the player has to choose again.
  const paying = bagOf(game.player).goods.find(({ name }) => name === '万能红将碎片')!;
  // Pushes the same stack with another number, as if chips had been spent or won elsewhere, while
  // the star page stays open.
  const show = (num: number) => {
    game.server.push(changed(new p_goods({ ...paying, num })));
    game.stage.wait(400);
  };
  // Five are fewer than the 20 chosen, and the page counts none of them: it reads 0/20, not 5/20.
  show(5);
  reads(game, '0/20');
  show(paying.num);
  reads(game, '20/20');
  game.tapOn('升 星');
  expect(HeroDataCenter.instance.getHero(1)).toMatchObject({ star: 8 });
  // The hero has his star at once, but the reveal needs its time before a tap can close it.
  game.stage.wait(4000);
  reads(game, '26658', '28341');
  game.stage.tapAt(360, 60);
  game.stage.wait(400);
  expect(game.findAll(HeroShowDialog)).toHaveLength(0);
  reads(game, '8星', '9星', '0/30');
});

test('chosen chips stay chosen when they are too few, or when the player looks at them once more', () => {
  const game = openInfo(demo.enter(), 1, HeroDataCenter.TAB_STAR);
  const simple = chips.find(({ star }) => star === 2)!;
  // These 20 are worth only 10 of the 20 needed, so the choice made with them is confirmed
  // incomplete.
  game.server.push(...refund(game.player, [[simple.type_id, 20]]));
  game.stage.wait(400);
  const universal = '万能红将碎片';
  const common = countOf(game, universal)!;
  // The first round swaps the universal chips for the simple ones and confirms 10 of 20. The
  // second finds those still chosen and adds universal chips for the other 10.
  for (const name of ['升 星', universal, simple.name, '确 定', '升 星', universal, '确 定']) game.tapOn(name);
  // Opens the choice once more and confirms it unchanged, which must not clear it.
  game.tap(game.findAll(HeroDebrisExpendItem).at(-1)!);
  game.tapOn('确 定');
  game.tapOn('升 星');
  // The simple stack is used up and so has no count any more; the universal one has paid just the
  // missing 10.
  expect([countOf(game, simple.name), countOf(game, universal)]).toEqual([undefined, common - 10]);
});

test('the page tells a new star when the ceremony for it is there', () => {
  const game = openInfo(demo.enter(), 1, HeroDataCenter.TAB_STAR);
  game.stage.wait(400);
  const { star } = HeroDataCenter.instance.getHero(1)!;
  // Pretends that the reveal is still loading, so the page has to hold back the new star although
  // the message has arrived.
  const loading = vi.spyOn(dialogs, 'isComing').mockImplementation((name) => name === 'HeroShowDialog');
  game.server.push(new m_hero_upgrade_toc({ hero_id: 1, up_type: 3, new_level: star + 1 }));
  game.stage.wait(1000);
  reads(game, `${star}星`);
  loading.mockRestore();
  game.stage.wait(400);
  // The page names the present star and the next one. Since star + 1 was already there as the
  // next, only star + 2 proves that the page has moved on.
  reads(game, `${star + 2}星`);
});

test('chips that reach the bag lead to the next star, which is paid once', () => {
  const game = openInfo(demo.enter(), 10, HeroDataCenter.TAB_SUM);
  const { canUpdateBtn } = game.findAll(HeroInfoDialog)[0];
  expect(canUpdateBtn.skin).toBe('heroInfo/update_3.png');
  game.server.push(...refund(game.player, [[chipOf(250501), 100]]));
  game.stage.wait(400);
  expect(canUpdateBtn.skin).toBe('heroInfo/update_4.png');
  game.tap(canUpdateBtn);
  // The answer takes its time.
  game.server.answer(m_hero_upgrade_tos, () => undefined);
  // With no answer to the first request, the hero keeps his old star and the button could ask
  // again. The second tap must not send another request.
  for (let press = 0; press < 2; press++) {
    game.tapOn('升 星');
    game.stage.wait(400);
  }
  expect(game.server.sent(m_hero_upgrade_tos)).toHaveLength(1);
});

test('after a lost answer the page shows the hero’s new state, and heroes who have gone are passed over', () => {
  const game = openInfo(demo.enter(), 1, HeroDataCenter.TAB_LEVEL);
  // Copies, because a change to the stored heroes themselves would reach the client without the
  // message that is tested here.
  const heroes = HeroDataCenter.instance.hero_list.map((hero) => new p_hero({ ...hero }));
  heroes[0].level = 95;
  game.server.push(new m_hero_list_toc({ hero_list: heroes }));
  game.stage.wait(400);
  reads(game, 'Lv.95', '95级');

  // Hero 2 would come after hero 1. With him gone, the right button has to lead to 3.
  game.server.push(new m_hero_recycle_toc({ hero_id: 2 }));
  game.stage.wait(400);
  const [dialog] = game.findAll(HeroInfoDialog);
  game.tap(dialog.rightBtn);
  expect(HeroDataCenter.instance.select_hero_id).toBe(3);
  // This time the hero on show goes himself, and the dialog has to close with him.
  game.server.push(new m_hero_recycle_toc({ hero_id: 3 }));
  game.stage.wait(400);
  expect(game.findAll(HeroInfoDialog)).toHaveLength(0);
});

test.each([
  { place: 'on the words below him', isBelow: true, isReading: false, taps: 1 },
  { place: 'there, once the player reads about a skill,', isBelow: true, isReading: true, taps: 2 },
  { place: 'beside him', isBelow: false, isReading: false, taps: 1 },
])('chips become a new hero, who is revealed; tap $taps $place closes the reveal', (tap) => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_ALL_HERO_DIALOG);
  game.tapOn('碎片');
  reads(game, '夏侯惇碎片', '155/50');
  game.tapOn('合 成');
  const type = 120401;
  expect(HeroDataCenter.instance.getHeroByTypeId(type)).toMatchObject({ level: 1, star: 3 });
  expect(game.findAll(HeroShowDialog)).toHaveLength(1);
  game.stage.wait(3200);
  // A tap so early was meant for what the hero covers, and closes nothing.
  game.stage.tapAt(360, 60);
  game.stage.wait(800);
  if (tap.isReading) game.tap(game.findAll(SkillItemWithDesc)[1]);
  // Holds the number of dialogs left after each tap: slice(-1) gives [0], slice(-2) gives [1, 0],
  // so with two taps the first one leaves the reveal open.
  for (const shown of [1, 0].slice(-tap.taps)) {
    const [dialog] = game.findAll(HeroShowDialog);
    if (tap.isBelow) game.tap(dialog.panel);
    else game.stage.tapAt(360, 60);
    game.stage.wait(400);
    expect(game.findAll(HeroShowDialog)).toHaveLength(shown);
  }
  game.stage.wait(1000);
  game.tapOn('武将');
  reads(game, '数量：21/34');
});

test('chips that arrive while the list of heroes is open offer the new hero at once', () => {
  const game = demo.enter();
  const type = HeroDataCenter.baseCfgHeroArr.find(({ type_id }) => HeroDataCenter.instance.IsCanCompose(type_id))!;
  const stack = bagOf(game.player).goods.find(({ type_id }) => type_id === type.hero_chip_id)!;
  // Read before the first call of arrive, which overwrites the number in this very stack.
  const { num } = stack;
  const arrive = (count: number) => {
    game.server.push(changed(Object.assign(stack, { num: count })));
    game.stage.wait(100);
  };
  // A single chip is too few to compose the hero, so the list opens without him in front.
  arrive(1);
  game.raise(ModuleCommand.OPEN_ACT_LIST_DIALOG);
  const [first] = game.findAll(HeroItem);
  expect(first.cfg).not.toBe(type);
  arrive(num);
  expect(game.findAll(HeroItem).find(({ cfg }) => cfg === type)?.updteBtn.visible).toBe(true);
});

test('once the player has the hero, the page of his chips offers a star instead of the hero', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_ALL_HERO_DIALOG);
  game.tapOn('碎片');
  reads(game, '夏侯惇碎片', '合 成');
  // Borrows the fields of an existing hero, but with an id of its own and the type whose chips are
  // on show.
  const hero = Object.assign(new p_hero(), HeroDataCenter.instance.hero_list[0], { hero_id: 99, type_id: 120401 });
  game.server.push(new m_hero_update_list_toc({ update_type: 1, hero_list: [hero] }));
  game.stage.wait(100);
  reads(game, '夏侯惇碎片', '升 星');
});

test('of two heroes of a type, the one who has risen is celebrated', () => {
  const game = demo.enter();
  const [first] = HeroDataCenter.instance.hero_list;
  // Reads the gains and then closes the dialogs, so that the second call doesn't find the items of
  // the first.
  const rise = () => {
    game.server.push(new m_hero_upgrade_toc({ hero_id: first.hero_id, up_type: 3, new_level: first.star }));
    game.stage.wait(4000);
    const gains = game.findAll(HeroGainItem).map(({ nowTxt }) => nowTxt.text);
    game.closeDialogs();
    return gains;
  };
  const gains = rise();
  // Has the same type but level 1, so a reveal that looked the hero up by type could show the
  // wrong one's values.
  const twin = Object.assign(new p_hero(), first, { hero_id: 99, level: 1 });
  game.server.push(new m_hero_update_list_toc({ update_type: 1, hero_list: [twin] }));
  expect(rise()).toEqual(gains);
  // Two empty lists would be equal too, and the comparison above would prove nothing.
  expect(gains.length).toBeGreaterThan(0);
});
