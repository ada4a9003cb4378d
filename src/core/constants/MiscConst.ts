import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';

type Setting = number | string | readonly number[];
type Settings<Values> = {
  readonly [Name in keyof Values]: Values[Name] extends number
    ? number
    : Values[Name] extends string
      ? string
      : readonly number[];
};

/** Gives each setting the value of its row in cfg_misc_config, or the one that stands here. */
function settings<Values extends Record<string, Setting>>(values: Values): Settings<Values> {
  const properties = Object.entries(values).map(([name, value]) => {
    return [name, { enumerable: true, get: () => configured(name, value) }] as const;
  });
  return Object.defineProperties({}, Object.fromEntries(properties)) as Settings<Values>;
}

function configured(name: string, value: Setting): Setting {
  const text = ConfigManager.cfg_misc_configCache.get(name)?.value;
  if (!text) return value;
  if (typeof value === 'string') return text;
  const numbers = numberList(text);
  if (numbers.some(Number.isNaN)) return value;
  return typeof value === 'number' ? (numbers[0] ?? value) : numbers;
}

/** Settings of the game that operators may change, and a few constants beside them. */
export const MiscConst = Object.assign(
  settings({
    arena_all_sweep_open_lv: 60, // Role level from which the arena's one-key sweep button shows
    arena_sweep5_open_lv: 40, // Role level from which the arena's sweep-five buttons show
    auto_equips_reinforce_lv_limit: 30, // Role level from which one-key strengthening and enchanting are allowed
    banner_shop_vip: 1, // VIP level from which the banner shop pops up after entering the game
    career_fears: [], // By career, from 1: the career that it fears, and its row, 0 in front, 1 behind, -1 for both
    chat_send_interval: 5, // Seconds between two chat messages of the player
    csfjj_war_offered: 0, // 1 where the servers run the war of the flying general
    equip_recycle_refinedstone: 12000103, // Type id of the refining stone that decomposition returns
    equips_star_exp_to_item: '100|12000121', // Star experience per item, and the item returned
    every_day_gif_one_key_buy: 1, // 0 where the bundle of the daily packs isn't sold
    faction_lottery_wish_open_limit: 30, // Draws before the camp wish list opens
    fight_review_limit: 0, // Role level from which a finished fight can be watched again
    fight_jump_time_down: 5, // Seconds of the skip countdown; one digit
    finish_fight_lv_limit: 50, // Role level from which skipping a fight is always allowed
    first_pay_show: '3|10|20', // Main-line passes after whose win the first-recharge offer pops up
    free_finish_fight_lv: 20, // Role level from which free skips are counted
    free_finish_fight_times: 10, // Free skips in all
    free_finish_tips_times: '9|4|1', // Counts of free skips left at which the skip bubble is due
    guaji_atk_time: 3000, // Milliseconds the world-walk hero attacks the next city
    guaji_range: 6, // Largest road index at which a world-walk boss stands
    guajimove: 420, // Pixels the parade background moves per cycle
    guajitalktime: 2000, // Milliseconds a talk bubble stays in the parade
    guajitime: [0, 1500, 1500, 2000, 1500, 1000], // Six phase durations of the parade in ms; index 0 is never used
    hard_level_limit: 60, // Role level that opens the maze's hard mode
    hero_chip_op_limit: [], // Type ids of hero chips that no operation may use up
    hero_collect_main_icon_open_round: 20, // Main-line pass after which the hero-collection widget shows
    hero_immolate_trans_limit: [5, 10], // Sacrifice: required base colour, required star
    hero_immolate_trans_list: [12000122], // Sacrifice: first element is the type id of the exchange item
    hero_immolate_trans_rate: 10, // Sacrifice: hero chips per exchange chip
    hero_recycle_cost: 100, // Price of a hero rebirth, shown on the button
    hero_recycle_tips_lv: 30, // Role level from which fights ask about untrained heroes in the line-up
    hero_rollcall_main_icon_open_round: 20, // Main-line pass after which the roll-call widget shows
    hero_shop_ragment_help: 30, // Count of a sellable hero chip from which the shop hints at selling it
    hero_star_break_limit: 6, // Star from which star steps are awakening steps
    high_lottery_wish_open_limit: 30, // Draws before the high wish list opens
    inherit_level_limit: 1, // Least level of a hero whose growth another one can inherit
    letter_max_num_tips: 80, // Number of letters at which the mailbox warns
    line_up_tip_level: 60, // Role level up to which the line-up editor asks about heroes left out
    loading_bg_num: 0, // Number of random loading backgrounds; 0 means none
    lottery_hight_skip_open_lv: 30, // Role level from which the high recruit's reveal may be skipped
    lottery_nation_skip_open_lv: 30, // Role level from which the camp recruit's reveal may be skipped
    lottery_normal_skip_open_lv: 30, // Role level from which the normal recruit's reveal may be skipped
    lottery_soul_skip_open_lv: 30, // Role level from which the war-soul recruit's reveal may be skipped
    main_auto_pass_loop_interval: 10, // Seconds per pass of automatic pushing
    main_battle_quick_fight_pass: 20, // Campaign pass from which skipping is offered
    max_family_transfer_count: 3, // Family transfers per day
    max_friend_list: 50, // Friend cap
    mod_role_equip_compose_day_limit: 3, // Server-open days before lord equipment compose opens
    mod_role_equip_compose_lv_limit: 50, // Lord level before lord equipment compose opens
    payment_tips_go: '101|146', // Obtain-path types offered by the payment tips; the text names type 146
    pdzy_gift: '', // Maze gifts, each "open day_payment shop_item"; none up to 2 characters
    pdzy_gift_pre: '', // Coming maze gifts, in the syntax of pdzy_gift
    quick_fight_lv_limit: 20, // Idle pass above which a fight without a stored speed starts at speed 2
    ride_stable_vip_limit: 4, // VIP level needed to train three or more mounts at once
    rmb_exchange_gold: 10, // Gold per yuan
    role_rename_cost_gold: 0, // Gold price of another name, before the gold ratio
    show_fight_skip_btn: 10, // Role level from which the skip button shows
    show_fight_soldier: 1, // 1: fighters of the main stage show their soldiers outside the wide layout
    show_Lotter_Nation: [1, 1, 1, 1], // Opening days of the four camps; 0 = closed
    spring_activity_boss_cost: '{12000123,1}', // Item cell: cost of one Nian monster fight
    spring_activity_exam_cost_gold: 20, // Gold price of one automatic riddle answer, before the gold ratio
    spring_activity_exam_scores: 10, // Festival score for answering one riddle
    sweapon_recycle_cost_gold: 100, // Gold price of a divine-weapon rebirth
    trial_all_sweep_open_lv: 60, // Role level from which the trial's sweep-all button shows
    trial_choose_pass_open_guan: 100, // Best trial pass from which the difficulty dialog offers the pass choice
    trial_sweep_open_lv: 40, // Role level from which the trial's sweep button shows
    vip_daily_mission_limit: 1, // VIP level that opens the VIP daily missions
    war_team_max_tili: 0, // Stamina of a rested war team, before what the VIP level adds
    world_boss_can_buy_times: 0, // Attacks on the world boss that can be bought in a day
    world_boss_consume_gold: [], // Their gold prices, before the gold ratio
    world_boss_start_time: '', // When the world boss comes each day, "hours|minutes|seconds"
  }),
  {
    // Orders in which divine weapons cast their skills
    skill_cast_type_cooldown: 1,
    skill_cast_type_index: 2,
    // A row of cfg_misc_config that is read whole
    main_bottomLayer_fight_change: 'main_bottomLayer_fight_change',
  } as const,
);
