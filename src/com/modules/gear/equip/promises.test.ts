/*
 * Plays scenes of the equipment screens in a demo world and checks that what the player is told
 * agrees with what then happens. A scene acts through data centers, raw messages or taps, lets the
 * stage's time run so that answers can arrive, and then compares. `bagOf` and `heroOf` reach the
 * demo's own records, while the managers hold what the client knows; a change to the bag made on
 * the demo's side reaches the client through `game.server.push`. Several tests first check that
 * their scene has the case in question, as they would otherwise pass without proving anything.
 */
import { expect, onTestFinished, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { send } from '#core/net/send';
import { type p_hero, p_hero_equip, p_item, p_ride_slot } from '#core/net/sharedRecords';
import { divineMaterials, lordMaterials } from '#demo/world/gear/lordItems';
import { heroOf } from '#demo/world/heroes/heroes';
import { equipmentChips } from '#demo/world/items/chips';
import { equipment } from '#demo/world/items/equipment';
import { bagOf, changed, gone } from '#demo/world/items/items';
import { smithyMaterials, starSand, weaponMaterials } from '#demo/world/items/itemTypes';
import { shops } from '#demo/world/shop/shopStock';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroEquipManager } from '#modules/heroes/hero/HeroEquipManager';
import { returnsOf as returnsOfHero } from '#modules/heroes/hero/heroCosts';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { m_common_error_toc } from '#modules/items/common/commonMessages';
import { GoodsDataCenter } from '#modules/items/goods/GoodsDataCenter';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { m_item_show_gains_toc } from '#modules/items/goods/goodsMessages';
import { DailyMissionDataCenter } from '#modules/rewards/dailyMission/DailyMissionDataCenter';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { ForgeDataCenter } from '../forge/ForgeDataCenter.ts';
import { pathsOf } from '../itemTips/obtainPaths.ts';
import { RideSkillDataCenter } from '../ride/RideSkillDataCenter.ts';
import { EquipComposeTipsDialog } from './dialog/EquipComposeTipsDialog.ts';
import { EquipLoadDialog } from './dialog/EquipLoadDialog.ts';
import { EquipDataCenter } from './EquipDataCenter.ts';
import {
  m_equip_auto_reinforce_toc,
  m_equip_load_tos,
  m_equip_replace_tos,
  m_equip_unload_tos,
} from './equipMessages.ts';
import { gainsOfPiece } from './equipRows.ts';
import { EquipDecomposeItem } from './view/EquipDecomposeItem.ts';
import { EquipListItem } from './view/EquipListItem.ts';
import { EquipLoadItem } from './view/EquipLoadItem.ts';

const demo = useDemoWorld();

/** What the player has of the items that a screen lists. */
const owned = (goods: readonly GoodsVO[]) =>
  goods.map(({ typeId }) => GoodsManager.instance.GetGoodsNumByTypeId(typeId));

test('what a screen promises for something given away is what the player gets', () => {
  const game = demo.enter();
  const equip = EquipDataCenter.instance;
  const heroes = HeroDataCenter.instance;
  // One piece is forged before anything is given away, so that the promise has to cover the
  // smith's work too. The hero id 0 below means that the piece lies in the bag.
  const { oid } = equip.getSelectable(ItemConst.TYPE_EQUIP).at(-1)!;
  ForgeDataCenter.instance.m_equip_reinforce_tos(0, ForgeDataCenter.TYPE_FORGE, oid);
  game.stage.wait(400);
  // Read again after the answer, so that the preview counts the piece as forged.
  const pieces = equip.getSelectable(ItemConst.TYPE_EQUIP);
  const ids = pieces.map(({ oid }) => oid);
  const hero = heroes.getHero(1)!;
  // Both promises are worked out here, before the first thing is given away; only the requests
  // wait inside functions.
  for (const [promised, giveAway] of [
    [
      equip.getGoodsPreview(new Map(pieces.map((piece) => [piece.oid, piece]))),
      () => equip.m_equip_decompose_tos_req(ids),
    ],
    [returnsOfHero(hero), () => heroes.m_hero_recycle_tos_req(hero.hero_id)],
  ] as const) {
    // Also rules out an empty promise, with which the comparison below would hold for nothing.
    expect(promised.some(({ typeId }) => typeId === ItemConst.COST_SILVER)).toBe(true);
    // Counted anew for each round, since the first round has already changed what the player owns.
    const before = owned(promised);
    giveAway();
    game.stage.wait(400);
    // Pairs by position: with 1000 silver before and 500 promised, 1500 must be there. An item
    // type may stand in a promise only once, or its entries would each expect their own share
    // alone.
    expect(owned(promised)).toEqual(promised.map(({ num }, index) => before[index] + num));
  }
});

test('fragments that are sold bring a quarter of their price', () => {
  const offers = shops.filter(({ currency }) => currency === ItemConst.COST_MING_WANG).flatMap(({ stock }) => stock(0));
  // `flatMap` takes off one level, so the double brackets keep a pair together and the empty list
  // drops goods that aren't fragments. An offer of 10 fragments with a `show_price` of 400 gives
  // 400 / 10 / 4 = 10, which `sell_price` has to equal for one fragment.
  const prices = offers.flatMap(({ item_id, item_num = 1, price, show_price = price }) => {
    const { kind, sell_price } = ConfigManager.cfg_itemCache.get(item_id)!;
    return kind === ItemConst.ITEM_KIND_EQUIP_CHIP ? [[sell_price, show_price / item_num / 4]] : [];
  });
  // Without a pair the loop below would check nothing.
  expect(prices.length).toBeGreaterThan(0);
  for (const [paid, quarter] of prices) expect(paid).toBe(quarter);
});

test('who sells fragments once more on a day is asked once, and not twice', () => {
  const game = demo.enter();
  const { ITEM_KIND_EQUIP_CHIP: chips } = ItemConst;
  const { instance: equip } = EquipDataCenter;
  const isAskedTwice = (piece: GoodsVO) => {
    // The selection lives on the shared data center, so the piece of the round before has to go
    // first.
    equip.selectGoodsVO.clear();
    equip.selectGoodsVO.set(piece.oid, piece);
    game.raise(ModuleCommand.OPEN_EQUIP_RETURN_DIALOG, equip.returnOfSelection(chips));
    game.tapOn('确 定');
    // The first tap has answered the dialog itself; this looks for the second question that
    // fragments get.
    const isAsked = game.texts.some((text) => text.includes('是否继续分解'));
    if (isAsked) game.tapOn('确 认');
    // Sold in both cases, with the second question or without it.
    expect(GoodsManager.instance.getGoodsById(piece.oid)).toBeNull();
    game.closeDialogs();
    return isAsked;
  };
  // The order matters: the confirmation in the first round is what keeps the question away in the
  // second. Two different stacks are needed, as each round sells its own.
  expect(equip.getSelectable(chips).slice(0, 2).map(isAskedTwice)).toEqual([true, false]);
});

test('heroes call for better equipment only until they have put on the best', () => {
  const game = demo.enter();
  const heroes = HeroDataCenter.instance;
  for (const hero of heroes.hero_list) {
    if (heroes.CheckIsCanOneKey(hero)) heroes.m_equip_auto_load_tos(hero.hero_id);
    game.stage.wait(400);
    // Stands outside the condition, so heroes who had nothing to put on are checked as well.
    expect(heroes.CheckIsCanOneKey(hero)).toBe(false);
  }
});

test('no hero becomes weaker by what calls to be put on, nor by a better piece of the player’s choice', () => {
  const game = demo.enter();
  const heroes = HeroDataCenter.instance;
  const powerOf = (heroId: number) => heroes.getHero(heroId)!.power;
  // Adds the last four pieces of the demo's equipment to its bag. The client hears of them only
  // through the push below.
  const finest = equipment.slice(-4).map(({ type_id }) => bagOf(game.player).add(type_id));
  game.server.push(changed(...finest));
  game.stage.wait(400);
  let before = powerOf(1);
  // Two of the four are put on by hand, which leaves something for the press at the end. `before`
  // moves along, so every step has to be a gain over the one before it, not just over the start.
  for (const { id } of finest.slice(0, 2)) {
    send(new m_equip_load_tos({ hero_id: 1, goods_id: id }));
    game.stage.wait(400);
    expect(powerOf(1)).toBeGreaterThan(before);
    before = powerOf(1);
  }
  heroes.m_equip_auto_load_tos(1);
  game.stage.wait(400);
  expect(powerOf(1)).toBeGreaterThan(before);
});

test('the smithy refuses nothing that it calls for', () => {
  const refusals: string[] = [];
  // The hook sees the messages on their way to the client and has to return them, or the game
  // would go without its answers.
  const game = demo.enter((message) => {
    if (message instanceof m_common_error_toc) refusals.push(message.err_msg);
    return message;
  });
  const { TYPE_FORGE, TYPE_REFINE, TYPE_CARVE, TYPE_ENCHANT, instance } = ForgeDataCenter;
  for (const { hero_id, equipList } of HeroEquipManager.instance.equipHeroMap.values()) {
    for (const piece of equipList) {
      for (const type of [TYPE_FORGE, TYPE_REFINE, TYPE_CARVE, TYPE_ENCHANT]) {
        // The red point is asked again before each step, because the step before may have used up
        // the materials. The bound of 5 ends the loop even if the call never stops: at most 4
        // kinds × 5 steps = 20 requests for a piece.
        for (let level = 0; level < 5 && EquipDataCenter.instance.isForgeRedPoint(type, piece.goods) > 0; level++) {
          instance.m_equip_reinforce_tos(hero_id, type, piece.oid);
          game.stage.wait(100);
        }
      }
    }
  }
  // Compared as a list, so that a failure shows the words of the refusals.
  expect(refusals).toEqual([]);
});

/** A worn piece that the smithy can't improve any further. */
const finishedPiece = () =>
  HeroEquipManager.instance.getEquips(1).find(({ goods }) => EquipDataCenter.instance.isJueXing(goods) > 0)!;

test('a piece that the smithy has finished calls to its awakening, not back to the forge', () => {
  demo.enter();
  const { instance: equip, RED_LIST, RED_AWAKEN } = EquipDataCenter;
  const { FORGE, EQUIP } = PanelEventConstants;
  const finished = finishedPiece();
  // Leaves the client with one hero who wears just this piece; otherwise other equipment could
  // light the same dots.
  HeroEquipManager.instance.setHeroList([new p_hero_equip({ hero_id: 1, equips: [finished.goods] })]);
  // Called for its effect on the red points; the result isn't needed.
  equip.isEquipTabRedPoint();
  const dots = [
    RedPointMgr.ins.getRedNum(FORGE),
    ...[RED_LIST, RED_AWAKEN].map((id) => RedPointMgr.ins.getRedNum(EQUIP, id)),
  ];
  // In order: nothing at the forge, nothing at the equipment list, one at the awakening.
  expect(dots).toEqual([0, 0, 1]);
});

test('whoever awakens a piece is told what it has become', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GOODS_JUE_XING_DIALOG, finishedPiece());
  game.tapOn('觉 醒');
  expect(game.texts).toContain('觉醒成功，获得天命剑！');
});

test('missions count every piece that one press refines', () => {
  let refined = 0;
  const game = demo.enter((message) => {
    // Takes the number of pieces from the answer itself, so the test needn't know how many the
    // press reaches.
    if (message instanceof m_equip_auto_reinforce_toc) refined = message.reinforce_goods.length;
    return message;
  });
  const forged = () => DailyMissionDataCenter.instance.getMissionList().find(({ id }) => id === 104)!.cur_progress;
  const before = forged();
  ForgeDataCenter.instance.m_equip_auto_reinforce_tos(1, ForgeDataCenter.TYPE_REFINE, 1);
  game.stage.wait(400);
  // With a single piece, counting presses and counting pieces would come to the same.
  expect(refined).toBeGreaterThan(1);
  // From a progress of 2, a press that refines 4 pieces must lead to at least 6; a count of
  // presses would stop at 3.
  expect(forged()).toBeGreaterThanOrEqual(before + refined);
});

test('pieces that are won one after the other while the player reads are all presented when he is free', () => {
  const game = demo.enter();
  // The open dialog stands for the player who reads, and the gains arrive while it is there.
  game.raise(ModuleCommand.OPEN_TRIAL_DIALOG);
  game.stage.wait(20_000);
  // Two qualities give two different pieces, so the names below tell which one is being presented.
  const pieces = [3, 4].map((color) => equipment.find((piece) => piece.color === color)!);
  // Sent as two messages on purpose: the second must not replace the first while both wait.
  for (const { type_id } of pieces) {
    const gains = [new p_item({ type_id, num: 1 })];
    game.server.push(new m_item_show_gains_toc({ show_type: GoodsDataCenter.SHOW_TYPE_POP_WIN, gains }));
  }
  game.closeDialogs();
  for (const { name } of pieces) {
    game.stage.wait(2000);
    expect(game.findAll(EquipComposeTipsDialog)[0]?.colorTxt.innerHTML).toContain(name);
    // Puts the shown piece away, so that the next round finds the other one in front.
    game.stage.tapAt(360, 1270);
  }
});

test('the choice for one place stays open when another one is filled late', () => {
  const game = demo.enter();
  const [weapon, armour] = ItemConst.equip_kind_list;
  const choose = (equip_type: number) => game.raise(ModuleCommand.OPEN_EQUIP_LOAD_DIALOG, { hero_id: 2, equip_type });
  const choices = () => game.findAll(EquipLoadDialog);
  choose(weapon);
  // Set once the first choice is open, so that the answer to the change comes only after that
  // choice has been closed by hand and another opened.
  game.server.delayMs = 900;
  game.tapOn('更换');
  choices()[0].close();
  choose(armour);
  game.stage.wait(900);
  // By now the weapon's answer has arrived, and the choice of armour must have outlived it.
  expect(choices()).toHaveLength(1);
  game.tapOn('更换');
  game.stage.wait(900);
  // The answer for its own place does close the choice, so the check above doesn't pass merely
  // because choices never close.
  expect(choices()).toEqual([]);
});

test('what two heroes exchange goes to the bag where the other one is too low in level for it', () => {
  const game = demo.enter();
  const kind = ItemConst.ITEM_KIND_WEAPON;
  const weaponOf = (heroId: number) => HeroEquipManager.instance.getHeroEquipbyKind(heroId, kind)?.oid;
  const [better, other] = [1, 2].map(weaponOf);
  const inBag = () => bagOf(game.player).goods.some(({ id }) => id === better);
  const exchange = () => {
    // `weaponOf(2)` is looked up at each call, because the weapons have changed hands since the
    // last one.
    send(new m_equip_replace_tos({ hero_id: 1, goods_id: weaponOf(2), target_hero_id: 2 }));
    game.stage.wait(400);
    return [weaponOf(1), weaponOf(2), inBag()];
  };
  expect(exchange()).toEqual([other, better, false]);
  // Changes the weapons back, so that hero 1 wears the better one again before hero 2 is made too
  // low for it.
  exchange();
  heroOf(game.player, 2)!.level = 1;
  // Hero 1 gets the other weapon as before, but hero 2 can't wear the better one: his slot stays
  // empty, hence `undefined`, and the piece lies in the bag.
  expect(exchange()).toEqual([other, undefined, true]);
  expect(game.texts).toContainEqual(expect.stringContaining('无法交换，已放入背包'));
});

test('a place for pieces to be taken apart says why the golden ones of the bag aren’t offered', () => {
  const game = demo.enter();
  const { goods } = bagOf(game.player);
  const golden = GoodsManager.instance.GetBagEquipList(ItemConst.TYPE_EQUIP).filter(({ color }) => color >= 6);
  expect(golden.length).toBeGreaterThan(0);
  // Everything wearable in the demo's bag apart from the golden pieces. Once it is gone, the bag
  // still has equipment but none that may be offered, which is the case that needs an explanation.
  const others = goods.filter(({ id, kind }) => ItemConst.isEquip(kind) && !golden.some(({ oid }) => oid === id));
  game.server.push(changed(...others.map(({ id }) => gone(id))));
  game.raise(ModuleCommand.OPEN_EQUIP_RECYC_NEW_DIALOG);
  game.tap(game.findAll(EquipDecomposeItem)[0]);
  expect(game.texts).toContain('金色品质过于珍贵，不可分解');
});

test('a piece gives the same where it is listed and where it is chosen, with its engraving', () => {
  const game = demo.enter();
  const kind = ItemConst.ITEM_KIND_WEAPON;
  const sword = HeroEquipManager.instance.getHeroEquipbyKind(1, kind)!;
  game.raise(ModuleCommand.OPEN_EQUIP_DIALOG);
  const [listed] = game.findAll(EquipListItem).filter(({ goodsItem }) => goodsItem.goodsVo?.oid === sword.oid);
  // Only the ends are trimmed. Breaks between the lines stay, so the other screen has to contain
  // the same text in the same layout.
  const gains = listed.attrTxt.text.trim();
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_EQUIP_LOAD_DIALOG, { hero_id: 1, equip_type: kind });
  const offered = game.findAll(EquipLoadItem).map(({ descTxt }) => descTxt.innerHTML);
  // The first value makes sure that the sword is engraved at all; without engraving, equal texts
  // would say nothing about it.
  expect([sword.carve > 0, offered.some((text) => text.includes(gains))]).toEqual([true, true]);
});

test('a choice tells what its wearer would lose by it', () => {
  const game = demo.enter();
  const kind = ItemConst.ITEM_KIND_WEAPON;
  // Takes the number from the first line of the gains: "攻击：120" is split at the full-width colon
  // and gives 120.
  const attackOf = (heroId: number) =>
    Number(gainsOfPiece(HeroEquipManager.instance.getHeroEquipbyKind(heroId, kind)!)[0].split('：')[1]);
  const loss = attackOf(1) - attackOf(2);
  game.raise(ModuleCommand.OPEN_EQUIP_LOAD_DIALOG, { hero_id: 1, equip_type: kind });
  const texts = game.findAll(EquipLoadItem).map(({ descTxt }) => descTxt.innerHTML);
  // With attacks of 120 and 90 the text must contain "↓30<". The "<" begins the tag that closes
  // the colour, so a loss of 300 wouldn't match. The drop is shown because the other weapon is of
  // lower quality; `gainsBeside` leaves losses out otherwise.
  expect([loss > 0, texts.some((text) => text.includes(`↓${loss}<`))]).toEqual([true, true]);
});

test('a better piece for which the hero is too low in level doesn’t call for him', () => {
  const game = demo.enter();
  const hero = HeroDataCenter.instance.getHero(1)!;
  const look = (level: number) => {
    // Changes the level on the client's hero alone, which is enough as nothing is sent here. The
    // dialog is opened anew for each level.
    hero.level = level;
    game.raise(ModuleCommand.OPEN_EQUIP_LOAD_DIALOG, { hero_id: 1, equip_type: ItemConst.ITEM_KIND_WEAPON });
    const worn = HeroEquipManager.instance.getHeroEquipbyKind(1, ItemConst.ITEM_KIND_WEAPON)!;
    const { loadBtn, descTxt } = game
      .findAll(EquipLoadItem)
      .find(({ goodsItem }) => goodsItem.goodsVo!.color > worn.color)!;
    // Three signs of one state: whether the button is gray, whether it has its `btnCommon` child,
    // and whether the description opens with the hero.
    const state = [loadBtn.gray, loadBtn.getChildByName('btnCommon') !== null, descTxt.innerHTML.startsWith('武将 ')];
    game.closeDialogs();
    return state;
  };
  expect([look(200), look(1)]).toEqual([
    [false, true, true],
    [true, false, false],
  ]);
});

test('a better piece reads as no loss, as it takes over the smith’s work', () => {
  const game = demo.enter();
  const kind = ItemConst.ITEM_KIND_WEAPON;
  const worn = () => HeroEquipManager.instance.getHeroEquipbyKind(1, kind)!;
  const { strength, color } = worn();
  const attackBefore = HeroDataCenter.instance.getHero(1)!.fight.attack;
  game.raise(ModuleCommand.OPEN_EQUIP_LOAD_DIALOG, { hero_id: 1, equip_type: kind });
  const better = game.findAll(EquipLoadItem).find(({ goodsItem }) => goodsItem.goodsVo!.color > color)!;
  // The first value ensures that the offered piece has less strength than the worn one, so there
  // is a difference that could have been shown as a loss.
  expect([better.goodsItem.goodsVo!.strength < strength, better.descTxt.innerHTML.includes('↓')]).toEqual([
    true,
    false,
  ]);
  game.tap(better.loadBtn);
  game.stage.wait(400);
  // The proof of the silence about losses: once the piece is on, the hero's attack has risen.
  expect(HeroDataCenter.instance.getHero(1)!.fight.attack).toBeGreaterThan(attackBefore);
});

test('a hero has of a piece what its tip says', () => {
  const game = demo.enter();
  const hero = HeroDataCenter.instance.getHero(2)!;
  // A copy, so that the old values remain for the comparison even if the hero's own record is
  // changed in place.
  const before = { ...hero.fight };
  // Each piece's text is taken right after its request, before the stage's time runs on and the
  // answers can change anything.
  const gains = HeroEquipManager.instance.getEquips(2).map((piece) => {
    send(new m_equip_unload_tos({ hero_id: 2, goods_id: piece.oid }));
    return gainsOfPiece(piece).join();
  });
  game.stage.wait(400);
  const lost = (key: 'attack' | 'hp' | 'phy_defence') => before[key] - hero.fight[key];
  // One piece for each of three attributes, in the order of the hero's equipment. If his attack
  // falls from 500 to 380, the first text has to be "攻击：120,速度：4"; the speed is a fixed
  // expectation and isn't measured.
  expect(gains).toEqual([
    `攻击：${lost('attack')},速度：4`,
    `生命：${lost('hp')},速度：4`,
    `物防：${lost('phy_defence')},速度：4`,
  ]);
});

test('each star of a piece counts in what it gives', () => {
  demo.enter();
  const sword = HeroEquipManager.instance.getHeroEquipbyKind(1, ItemConst.ITEM_KIND_WEAPON)!;
  const gains = [3, 4, 5].map((star) => {
    // Written straight into the piece's record, so no request or materials are needed.
    sword.goods.star = star;
    return String(gainsOfPiece(sword));
  });
  // Equal texts fall together in the set: a star that added nothing would leave 2.
  expect(new Set(gains).size).toBe(3);
});

test('where nobody can pay and no shop is open, all that equipment and weapons grow by can still be found', () => {
  demo.enter();
  GlobalConfig.showRecharge = false;
  // The setting is shared, so it is put back even when the test fails.
  onTestFinished(() => {
    GlobalConfig.showRecharge = true;
  });
  const forged = [...smithyMaterials, ...lordMaterials, ...divineMaterials, ...weaponMaterials];
  const materials = [...forged, ...equipmentChips.filter(({ color = 0 }) => color > 2)];
  const needed = [...materials.map(({ type_id }) => type_id), starSand, ItemConst.EQUIP_WAKEFUL];
  const missing = needed
    .map((typeId) => ConfigManager.cfg_itemCache.get(typeId)!)
    .filter(({ get_path }) => pathsOf(get_path).length === 0);
  expect(missing.map(({ name }) => name)).toEqual([]);
});

test('heroes who change mounts are asked about, also where only the other one would lose a skill', () => {
  const game = demo.enter();
  const [first, ...others] = HeroDataCenter.instance.hero_list;
  const suits = (skill_id: number, { type_id }: p_hero) =>
    RideSkillDataCenter.instance.checkRideSkillMatchHeroCareer(skill_id, type_id);
  // A skill that is of no use to the first hero but suits another one; this is what makes the
  // first hero the only one who loses by the change.
  const skill_id = [...ConfigManager.cfg_ride_skillCache.keys()].find(
    (skill) => !suits(skill, first) && others.some((hero) => suits(skill, hero)),
  )!;
  const { hero_id } = others.find((hero) => suits(skill_id, hero))!;
  const mount = bagOf(game.player).goods.find(({ kind }) => kind === ItemConst.ITEM_KIND_RIDE)!;
  // Put on the demo's mount before it is worn, so that the hero who can use the skill rides with
  // it.
  mount.ride_slots = [new p_ride_slot({ slot: 1, skill_id, skill_lv: 1 })];
  send(new m_equip_load_tos({ hero_id, goods_id: mount.id }));
  game.stage.wait(400);
  game.raise(ModuleCommand.OPEN_EQUIP_LOAD_DIALOG, { hero_id, equip_type: ItemConst.ITEM_KIND_RIDE });
  // The mount of the first hero, offered to the other one. Taking it hands him the mount whose
  // skill he can't use.
  const ridden = game.findAll(EquipLoadItem).find(({ goodsItem }) => goodsItem.goodsVo?.hero_id === first.hero_id);
  game.tap(ridden!.loadBtn);
  expect(game.texts.join()).toContain('将卸下此坐骑技能');
  game.tapOn('确 认');
  // After the confirmation the first hero rides the mount that the other one had.
  expect(HeroEquipManager.instance.getRide(first.hero_id)?.oid).toBe(mount.id);
});
