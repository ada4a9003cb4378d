import { Career } from '#core/constants/Career';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import type { p_hero } from '#core/net/sharedRecords';
import { personNamed } from '#demo/content/people';
import { GameServer, type Session } from '#demo/server/GameServer';
import { type Player, World } from '#demo/server/World';
import { hasFreeQuickFight } from '#demo/world/campaign/idleRewards';
import { campaignOf } from '#demo/world/campaign/progress';
import { features } from '#demo/world/features';
import { careerOf } from '#demo/world/fighters';
import { lineUpOf, rosterOf } from '#demo/world/heroes/heroes';
import { cardOf, chipOf, isHeroChip } from '#demo/world/items/chips';
import { bagOf } from '#demo/world/items/items';
import { chestOfHeroes, chestOfThree, firstThree, itemOf } from '#demo/world/items/itemTypes';
import { roleOf } from '#demo/world/role';
import { m_fight_start_pass_tos } from '#modules/campaign/fight/fightMessages';
import {
  m_hanging_quick_toc,
  m_hanging_quick_tos,
  m_hanging_reward_tos,
  m_main_battle_fetch_pass_tos,
  m_main_battle_fight_result_toc,
  m_main_battle_mission_fetch_tos,
} from '#modules/campaign/guaJi/guaJiMessages';
import {
  m_equip_auto_load_tos,
  m_hero_inherit_tos,
  m_hero_upgrade_toc,
  m_hero_upgrade_tos,
} from '#modules/heroes/hero/heroMessages';
import { m_lottery_start_toc, m_lottery_start_tos } from '#modules/heroes/lottery/lotteryMessages';
import { m_item_compose_tos, m_item_use_tos } from '#modules/items/goods/goodsMessages';
import { LetterDataCenter } from '#modules/people/letter/LetterDataCenter';
import { m_letter_operate_tos } from '#modules/people/letter/letterMessages';
import { m_online_reward_fetch_tos } from '#modules/rewards/onlineReward/onlineRewardMessages';
import { m_guide_hint_toc } from '#modules/start/guide/guideMessages';

const careerOfHero = ({ type_id: id }: p_hero) => careerOf({ id });
const places = 6;
const [guanYu, guanPing] = ['关羽', '关平'].map((name) => personNamed(name).id);
const stone = itemOf(ItemConst.COST_JIAN_LIAN_SHI_1)!;
const upgrade = { level: 1, stage: 2 } as const;

/** A new player who asks the demo server for everything that a real one taps. */
export class Newcomer {
  readonly player: Player;
  private readonly world: World;
  private readonly session: Session;
  /** Experience of heroes. */
  private spent = 0;
  /** Where his last fight has led him. */
  hint = 0;

  constructor(name: string, world = new World(features)) {
    this.world = world;
    this.session = new GameServer(world).accept(() => {});
    this.player = world.playerOf(`new ${name}`);
    for (const { onEnter } of world.features) onEnter?.(this.player);
  }

  private ask(request: Message): Message[] {
    return this.world.ask(request, this.player, this.session);
  }

  // ---- what he has ----

  get pass(): number {
    return campaignOf(this.player).pass;
  }

  get level(): number {
    return roleOf(this.player).attr.level;
  }

  get heroes(): readonly p_hero[] {
    return rosterOf(this.player);
  }

  get lineUp(): readonly number[] {
    return lineUpOf(this.player);
  }

  /** The heroes of his line-up. */
  get fielded(): p_hero[] {
    return this.heroes.filter(({ hero_id }) => this.lineUp.includes(hero_id));
  }

  // ---- what he collects ----

  takeLetters(): void {
    this.ask(new m_letter_operate_tos({ op_type: LetterDataCenter.OP_TYPE_ACCEPT_GOODS, letters: [1] }));
  }

  /** Everything that waits for him; of the chests of choice the hero whom he likes, and then the `second`. */
  collect(choice: string, second = firstThree.find(({ name }) => name !== choice)!.name): void {
    this.ask(new m_hanging_reward_tos());
    for (let gift = 1; gift <= places; gift++) {
      this.ask(new m_main_battle_fetch_pass_tos({ pass: gift }));
      this.ask(new m_online_reward_fetch_tos({ reward_id: gift }));
    }
    this.ask(new m_main_battle_mission_fetch_tos());
    const isKnown = this.heroes.some(({ type_id }) => type_id === personNamed(choice).id);
    this.open(chestOfThree, cardOf(personNamed(isKnown ? second : choice).id));
    this.open(chestOfHeroes, chipOf(personNamed('诸葛亮').id));
    this.compose();
  }

  /** A hero for each fifty chips. */
  private compose(): void {
    for (const { id, type_id } of [...bagOf(this.player).goods]) {
      const isNew = this.heroes.every((hero) => chipOf(hero.type_id) !== type_id);
      if (isNew && isHeroChip(itemOf(type_id) ?? stone)) {
        this.ask(new m_item_compose_tos({ compose_type: 1, compose_cnt: 1, goods_ids: [id] }));
      }
    }
  }

  inherit(heir: p_hero, giver: p_hero): void {
    this.ask(new m_hero_inherit_tos({ dest_hero_id: heir.hero_id, src_hero_id: giver.hero_id }));
  }

  /** 关平 hands his levels to his father, as the guide shows. */
  handOver(): void {
    const [father, son] = [guanYu, guanPing].map((type) => this.heroes.find(({ type_id }) => type_id === type));
    if (father?.level === 1 && son && son.level >= 5) this.inherit(father, son);
  }

  /** The best of a career who rests takes over what the weakest guard has learnt; 关平 keeps his for his father. */
  bringIn(career: number): void {
    const resting = this.heroes.filter((hero) => !this.autoLineUp().includes(hero.hero_id));
    const heir = resting.filter((hero) => careerOfHero(hero) === career).sort((a, b) => b.star - a.star)[0];
    const guards = this.heroes.filter((hero) => careerOfHero(hero) === Career.Guard && hero.level >= 5);
    const giver = guards
      .filter(({ type_id }) => type_id !== guanPing)
      .sort((a, b) => a.star - b.star || a.power - b.power)[0];
    if (heir && giver) this.inherit(heir, giver);
  }

  private open(chest: number, wished: number): void {
    const stack = bagOf(this.player).goods.find(({ type_id }) => type_id === chest);
    if (stack) this.ask(new m_item_use_tos({ goods_id: stack.id, usenum: 1, effect_ids: [wished] }));
  }

  /** Draws as long as he has tokens. The common ones wait until 于吉, beaten, can come with them; those of 蜀, until he has looked around. */
  recruit(): void {
    for (const lottery_type of this.pass < 4 ? [1] : [0, 1, 3]) {
      const draw = () => this.ask(new m_lottery_start_tos({ lottery_type, times_type: 1 }));
      while (draw().some((answer) => answer instanceof m_lottery_start_toc));
    }
  }

  /** The free ones come first, then each costs gold. Returns whether there was any left that he can pay for. */
  fightQuickly(): boolean {
    return this.ask(new m_hanging_quick_tos()).some((answer) => answer instanceof m_hanging_quick_toc);
  }

  /** A red point calls to them. */
  takeFreeFights(): void {
    while (hasFreeQuickFight(this.player)) this.fightQuickly();
  }

  // ---- what he does for his heroes ----

  /** Returns whether he could pay for it. */
  private grow({ hero_id }: p_hero, up_type: number): boolean {
    const answers = this.ask(new m_hero_upgrade_tos({ hero_id, up_type, up_val: 1 }));
    return answers.some((answer) => answer instanceof m_hero_upgrade_toc);
  }

  /** A share of all the experience that he has ever got goes to these, the lowest first. */
  spend(heroes: readonly p_hero[], share: number): void {
    const { attr } = roleOf(this.player);
    const lowest = () => [...heroes].sort((a, b) => a.level - b.level)[0];
    const isWithin = () => this.spent < share * (this.spent + attr.hero_exp);
    for (let isPaid = true; isPaid && isWithin(); ) {
      const before = attr.hero_exp;
      isPaid = heroes.length > 0 && this.grow(lowest()!, upgrade.level);
      this.spent += before - attr.hero_exp;
    }
    if (share > 0) while (heroes.some((hero) => this.grow(hero, upgrade.stage)));
  }

  wearBest({ hero_id }: p_hero): void {
    this.ask(new m_equip_auto_load_tos({ hero_id }));
  }

  /** The six strongest, sorted by career, as the button 一键上阵 places them; one may stay in the camp. */
  autoLineUp(absent = 0): number[] {
    const present = this.heroes.filter(({ type_id }) => type_id !== absent);
    const chosen = present.sort((a, b) => b.power - a.power).slice(0, places);
    return chosen.sort((a, b) => careerOfHero(a) - careerOfHero(b)).map(({ hero_id }) => hero_id);
  }

  /** Returns whether he has won. */
  attack(fighter_list: readonly number[]): boolean {
    const request = new m_fight_start_pass_tos({
      match_type: GameConst.MATCH_TYPE_MAIN_BATTLE,
      fighter_list: Array.from({ length: places }, (_, place) => fighter_list[place] ?? 0),
    });
    const answers = this.ask(request);
    this.hint = answers.find((answer) => answer instanceof m_guide_hint_toc)?.guide_id ?? 0;
    return answers.some((answer) => answer instanceof m_main_battle_fight_result_toc && answer.is_success);
  }
}
