/*
 * Plays a demo game from enter to assertion to check that advice on a coming fight is spoken at
 * the right moment and stays readable where the line-up is made. A test pushes a server message,
 * mostly a guide hint, then opens the line-up by a tap or a command and reads its texts, cards and
 * marks. What was pushed lives on in the client, so adviceFor and changesFor can be asked without
 * a dialog. Message first, line-up second is the order these checks rest on, and time passes only
 * through the waits on the stage.
 */
import { expect, test } from 'vitest';
import { Career } from '#core/constants/Career';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { send } from '#core/net/send';
import { UrlConfig } from '#core/UrlConfig';
import { restingFor } from '#demo/world/campaign/assaults';
import { rescue } from '#demo/world/campaign/chapterOne';
import { campaignOf } from '#demo/world/campaign/progress';
import { resistances } from '#demo/world/campaign/resistance';
import { sightings } from '#demo/world/campaign/scouts';
import { lineUpOf, rosterOf } from '#demo/world/heroes/heroes';
import { leadThrough, oldMan, rumourBefore, sightingOf } from '#demo/world/start/helpingHands';
import { Handler } from '#engine/core/Handler';
import { Point } from '#engine/geom/Point';
import { dialogs } from '#engine/ui/dialogs';
import { m_fight_start_pass_tos } from '#modules/campaign/fight/fightMessages';
import { GuaJiDialog } from '#modules/campaign/guaJi/dialog/GuaJiDialog';
import { m_main_battle_fight_result_toc } from '#modules/campaign/guaJi/guaJiMessages';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { m_hero_set_lineup_toc, p_hero_lineup } from '#modules/heroes/hero/heroMessages';
import { LineUpDialog } from '#modules/heroes/lineUp/LineUpDialog';
import { LineUpFoe } from '#modules/heroes/lineUp/view/LineUpFoe';
import { LineUpHeroItem } from '#modules/heroes/lineUp/view/LineUpHeroItem';
import { LineUpHeroSelectItem } from '#modules/heroes/lineUp/view/LineUpHeroSelectItem';
import { BcConst } from '#modules/people/broadcast/BcConst';
import { m_broadcast_normal_toc } from '#modules/people/broadcast/broadcastMessages';
import { TitleDataCenter } from '#modules/people/title/TitleDataCenter';
import { p_title } from '#modules/people/title/titleMessages';
import { useDemoWorld } from '#test/demoGame';
import { FlyAttributeChangeDialog } from '#ui/flyText/FlyAttributeChangeDialog';
import { GuideGirlDialog } from './dialog/GuideGirlDialog.ts';
import { GuideMgr } from './GuideMgr.ts';
import { m_guide_hint_toc } from './guideMessages.ts';
import { adviceFor, changesFor } from './standingAdvice.ts';

const demo = useDemoWorld();

test('a press that was meant for the next fight doesn’t skip the warning that has just come', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  // The tests that look for the speaking dialog set this flag before the hint is pushed; those
  // that read only the line-up do without it.
  GuideMgr.ins.isStartGuide = true;
  const { pass, rumour } = resistances[0];
  game.server.push(new m_guide_hint_toc({ guide_id: rumourBefore(pass) }));
  game.stage.wait(1000);
  // The tap comes a second after the hint. The rumour must still be among the texts afterwards, so
  // the tap has not carried the player past it.
  game.tap(game.findAll(GuaJiDialog)[0].btnFight);
  expect(game.texts).toContain(rumour);
});

test('a press on the next fight counts though somebody has just begun to speak', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  GuideMgr.ins.isStartGuide = true;
  game.server.push(new m_guide_hint_toc({ guide_id: rumourBefore(resistances[0].pass) }));
  // Waiting for the dialog itself, not for a fixed time, makes the 200 ms that follow count from
  // its appearance. The tap thus falls early in the speech, unlike in the test above.
  game.stage.waitUntil(() => game.findAll(GuideGirlDialog).length > 0);
  game.stage.wait(200);
  game.stage.tap(game.findAll(GuaJiDialog)[0].btnFight);
  game.stage.wait(400);
  expect(game.findAll(LineUpDialog)).toHaveLength(1);
});

// The two rows differ in what the hint leaves behind: the scout's becomes the current guide, the
// story's leaves curGuideId at 0. The words have to be repeated in the line-up either way.
test.each([
  { name: 'a scout', guide: rumourBefore(resistances[0].pass), words: resistances[0].rumour, isLeading: true },
  { name: 'the story', guide: oldMan.guide, words: '老道躲在盾后，突击的武将够得着！', isLeading: false },
])('what $name has said of the next fight stands where it is prepared, until it is won', (advice) => {
  const { guide, words, isLeading } = advice;
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  game.server.push(new m_guide_hint_toc({ guide_id: guide }));
  expect(GuideMgr.ins.curGuideId).toBe(isLeading ? guide : 0);
  // Opens the line-up, reads it and closes it again, so that it can be called repeatedly. The wait
  // after closing gives the dialog time to go before the next call taps the same button.
  const isRepeated = () => {
    game.tap(game.findAll(GuaJiDialog)[0].btnFight);
    const [lineUp] = game.findAll(LineUpDialog);
    const { listBox, adviceBox } = lineUp;
    // The advice lies beside the heroes to choose from.
    expect(!adviceBox.visible || listBox.y + listBox.height <= adviceBox.y).toBe(true);
    // The words are looked for while the line-up is still open, because the next step closes it.
    const isSaid = game.texts.some((text) => text.includes(words));
    lineUp.close();
    game.stage.wait(1000);
    return isSaid;
  };
  // Array elements are evaluated in order, so the second call starts after the first has closed
  // its dialog. Two times true means that reading the advice doesn't use it up.
  expect([isRepeated(), isRepeated()]).toEqual([true, true]);
  game.server.push(new m_main_battle_fight_result_toc({ is_success: true, is_fight_pass: true }));
  game.stage.wait(1000);
  game.closeDialogs();
  // isRepeated takes the button from the first GuaJiDialog it finds, so the dialog has to be
  // opened again after closeDialogs.
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  expect(isRepeated()).toBe(false);
});

test('the line-up repeats which heroes are to change places, until they have', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  const matchType = GameConst.MATCH_TYPE_MAIN_BATTLE;
  // The hero at index 4 is picked before anything is dragged; the broadcast names him by id,
  // together with the match type.
  const coming = lineUpOf(game.player)[4];
  const content = '军师提醒：两位换位！';
  const { BC_TYPE_SYSTEM_CHANNEL: type } = BcConst;
  game.server.push(new m_broadcast_normal_toc({ type, content, exts: [matchType, 0, coming, 0] }));
  game.tap(game.findAll(GuaJiDialog)[0].btnFight);
  const [lineUp] = game.findAll(LineUpDialog);
  const isSaid = () => lineUp.adviceBox.adviceTxt.innerHTML.includes(content);
  // Drags the card at index 4 onto the one at index 1 and tells whether the advice is still shown.
  // The cards are looked up at each call, so a second call swaps the two places back.
  const changePlaces = () => {
    const [front, behind] = [1, 4].map((place) => {
      // Card names count from one, places from zero: places 1 and 4 are LineUpHeroItem2 and
      // LineUpHeroItem5.
      const card = game.findAll(LineUpHeroItem).find(({ name }) => name === `LineUpHeroItem${place + 1}`)!;
      return card.localToGlobal(new Point(card.width / 2, card.height / 2));
    });
    game.stage.drag(behind.x, behind.y, front.x, front.y);
    game.stage.wait(500);
    return isSaid();
  };
  // The order of the calls matters: before any change the advice stands, after one swap it is
  // gone, after the second it is back. It is therefore hidden while obeyed, not dropped.
  expect([isSaid(), changePlaces(), changePlaces()]).toEqual([true, false, true]);
  game.server.push(new m_main_battle_fight_result_toc({ is_success: true, is_fight_pass: true }));
  // The heroes are back in their first places, where the advice was shown a moment ago, so the
  // empty string is owed to the victory.
  expect(changesFor(matchType, lineUpOf(game.player))).toBe('');
});

test('whoever comes back to the page still finds the advice on the next fight where he lines up', () => {
  const game = demo.enter();
  const advice = resistances[0];
  // The player stands one pass before the one the advice is about, which makes that pass his next
  // fight.
  campaignOf(game.player).pass = advice.pass - 1;
  game.server.push(...leadThrough([rumourBefore(advice.pass)], game.player));
  game.reload();
  expect(adviceFor(GameConst.MATCH_TYPE_MAIN_BATTLE)).toContain(advice.rumour);
  // After the reload only the advice is left; the guide that brought it is not running again.
  expect(GuideMgr.ins.curGuideId).toBe(0);
});

test('who holds the next pass can be seen where the line-up for it is made', () => {
  const game = demo.enter();
  const { player } = game;
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  const isSighted = () => {
    // The pass is read anew at each call, so the same helper checks the following sighting once a
    // fight has been won.
    const { foes, habit, strength } = sightings.get(campaignOf(player).pass + 1)!;
    game.tap(game.findAll(GuaJiDialog)[0].btnFight);
    const faces = game.findAll(LineUpFoe).map(({ name, head }) => [name, head.headImg.skin]);
    // Empty places are skipped but still counted: foes of [7, 0, 9] would give foe0 and foe2. The
    // order has to match that of the faces on screen.
    const awaited = foes.flatMap((id, place) => (id ? [[`foe${place}`, UrlConfig.getHeroHead(id)]] : []));
    expect(faces).toEqual(awaited);
    const isRead = [habit, strength].every((words) => game.texts.some((text) => text.includes(words)));
    game.findAll(LineUpDialog)[0].close();
    game.stage.wait(1000);
    return isRead;
  };
  expect(isSighted()).toBe(true);
  const { pass } = campaignOf(player);
  // Such an attack is meant to settle the fight, so that the campaign moves on by one pass.
  for (const hero of rosterOf(player)) hero.fight.attack = 1_000_000;
  send(new m_fight_start_pass_tos({ match_type: GameConst.MATCH_TYPE_MAIN_BATTLE }));
  game.stage.wait(2000);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  expect([isSighted(), campaignOf(player).pass]).toEqual([true, pass + 1]);
});

test('enemies are marked as long as somebody whom they fear stands where he has to', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  game.tap(game.findAll(GuaJiDialog)[0].btnFight);
  const [{ adviceBox }] = game.findAll(LineUpDialog);
  const ridersDaunted = () => {
    // The underscore and the dot enclose the career number, so a career 1 would not match a
    // picture ending in 11.
    const riders = game.findAll(LineUpFoe).filter(({ careerImg }) => careerImg.skin.includes(`_${Career.Charger}.`));
    return riders.map(({ dauntedTxt }) => dauntedTxt.visible);
  };
  expect(ridersDaunted()).toEqual([true, true, true]);
  // The shield of the back row goes. The one in front doesn't frighten riders.
  const { instance: heroes } = HeroDataCenter;
  // The advice box is handed the heroes by place, with null for the empty one, so no card has to
  // be dragged.
  adviceBox.follow(lineUpOf(game.player).map((heroId, place) => (place === 4 ? null : heroes.getHero(heroId))));
  expect(ridersDaunted()).toEqual([false, false, false]);
});

test('the power of the enemies warns whoever has a weaker line-up', () => {
  const game = demo.enter();
  // Takes the first sighting that states a power; with 0 there would be no weaker line-up to
  // compare.
  const pass = [...sightings.keys()].find((one) => sightings.get(one)!.power > 0)!;
  const { power, strength } = sightings.get(pass)!;
  game.server.push(new m_guide_hint_toc({ guide_id: sightingOf(pass) }));
  // Advice without a warning begins with the plain words on strength, so anything put before them
  // counts as the warning. With a power of 5000, an own power of 4999 is warned and 5000 is not.
  const isRed = (own: number) => !adviceFor(GameConst.MATCH_TYPE_MAIN_BATTLE, own).startsWith(strength);
  expect([power - 1, power].map(isRed)).toEqual([true, false]);
});

test.each([
  { name: 'the place for 关羽 free is not', type: GameConst.MATCH_TYPE_MAIN_BATTLE, count: 5, isAsked: false },
  { name: 'another one free is', type: GameConst.MATCH_TYPE_MAIN_BATTLE, count: 4, isAsked: true },
  { name: 'a place free where nobody comes is', type: GameConst.MATCH_TYPE_DAILY_FB, count: 5, isAsked: true },
])('whoever leaves $name asked whether he has forgotten somebody', ({ type, count, isAsked }) => {
  const game = demo.enter();
  game.setRole({ level: 8 });
  // The first heroes fill the places up to count and the rest become 0. With six heroes or more,
  // count 5 leaves index 5 free and count 4 leaves indexes 4 and 5.
  const hero_id_list = rosterOf(game.player).map(({ hero_id }, place) => (place < count ? hero_id : 0));
  game.server.push(
    new m_guide_hint_toc({ guide_id: sightingOf(rescue.pass) }),
    new m_hero_set_lineup_toc({ lineup_list: [new p_hero_lineup({ type, hero_id_list: hero_id_list.slice(0, 6) })] }),
  );
  game.raise(ModuleCommand.OPEN_LINE_UP_DIALOG, [type, new Handler(null, () => {}), null, false]);
  const isTold = game.texts.some((text) => text.includes('请为援军空出一位'));
  // The request to keep a place free belongs to the main battle alone, though the same sighting
  // was pushed for the daily fight.
  expect(isTold).toBe(type === GameConst.MATCH_TYPE_MAIN_BATTLE);
  game.tapOn('开始挑战');
  expect(game.texts.some((text) => text.includes('的武将，是否继续？'))).toBe(isAsked);
});

test('whoever lines up for a fight to which 关羽 comes sees whose place he takes, or which one is free', () => {
  const game = demo.enter();
  game.server.push(new m_guide_hint_toc({ guide_id: sightingOf(rescue.pass) }));
  game.raise(ModuleCommand.OPEN_LINE_UP_DIALOG, [
    GameConst.MATCH_TYPE_MAIN_BATTLE,
    new Handler(null, () => {}),
    null,
    false,
  ]);
  const marked = () => game.findAll(LineUpHeroItem).filter(({ markBox }) => markBox.visible);
  const [{ hero, markTxt }, ...others] = marked();
  // An empty rest proves that exactly one card is marked.
  expect([markTxt.text, others]).toEqual(['守营', []]);
  // Cards without a hero yield an empty array, which flatMap drops, so only occupied places are
  // passed to restingFor.
  const standing = game.findAll(LineUpHeroItem).flatMap((card) => card.hero ?? []);
  expect(hero!.type_id).toBe(
    restingFor(
      game.player,
      standing.map(({ hero_id }) => hero_id),
    )!.id,
  );

  // Tapping the marked hero in the list takes him out of the line-up. The mark then stays on a
  // card whose hero is null and changes its text.
  const card = game.findAll(LineUpHeroSelectItem).find(({ heroItem }) => heroItem.hero === hero);
  game.tap(card);
  expect(marked().map((one) => [one.hero, one.markTxt.text])).toEqual([[null, '援军']]);
});

test('advice on the campaign waits for whoever looks after something else first', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  GuideMgr.ins.isStartGuide = true;
  game.server.push(new m_guide_hint_toc({ guide_id: rumourBefore(resistances[0].pass) }));
  game.stage.wait(1000);
  const isTold = () => game.findAll(GuideGirlDialog).length > 0;
  // The hint has had a second to be spoken by now, so silence means it is held back by the bag,
  // not merely on its way.
  expect(isTold()).toBe(false);
  dialogs.topDialog()!.close();
  game.stage.wait(1000);
  expect(isTold()).toBe(true);
});

test('advice on the campaign waits until a new title has floated by', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  GuideMgr.ins.isStartGuide = true;
  TitleDataCenter.instance.updateTitle(TitleDataCenter.UPDATE_TYPE_ADD, new p_title({ id: 5, level: 1 }));
  game.server.push(new m_guide_hint_toc({ guide_id: rumourBefore(resistances[0].pass) }));
  const isTold = () => game.findAll(GuideGirlDialog).length > 0;
  // A set keeps the order of first insertion and drops repeats. Fifty looks, 100 ms apart, thus
  // shrink to title, then words; a single moment with both on screen would add a third entry.
  const seen = new Set<string>();
  for (let tenths = 0; tenths < 50; tenths++) {
    game.stage.wait(100);
    if (game.findAll(FlyAttributeChangeDialog).length > 0) seen.add(isTold() ? 'both' : 'title');
    else if (isTold()) seen.add('words');
  }
  expect([...seen]).toEqual(['title', 'words']);
});
