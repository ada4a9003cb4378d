import * as tables from '#core/config/allTables';
import { placeCount } from '#core/constants/lineUpPlaces';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { m_fight_finish_tos } from '#modules/campaign/fight/fightMessages';
import { m_item_use_tos } from '#modules/items/goods/goodsMessages';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import {
  m_guide_finish_toc,
  m_guide_finish_tos,
  m_guide_hint_toc,
  m_guide_mission_toc,
} from '#modules/start/guide/guideMessages';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { campaignOf } from '../campaign/progress.ts';
import { arenaLevel } from '../contests/arena.ts';
import { lineUpOf, rosterOf } from '../heroes/heroes.ts';
import { cardOf } from '../items/chips.ts';
import { bagOf } from '../items/items.ts';
import { chestOfThree, firstThree } from '../items/itemTypes.ts';
import { showGreeting } from '../people/letter.ts';
import { isAtTheBeginning } from '../role.ts';
import { rowsOf } from '../rows.ts';
import { hasPlayedToday } from '../stages.ts';
import { teamLevels } from '../wars/settings.ts';
import {
  building,
  forCampaign,
  lookAt,
  onlyAtLogin,
  press,
  type Step,
  tabBar,
  train,
  warriorSays,
  yueYingSays,
  zhaoYun,
} from './guideSteps.ts';
import {
  forging,
  heardBeforePass,
  introduce,
  leadOn,
  placingOf,
  reminderOf,
  showEvening,
  takeBackUntrue,
  training,
} from './helpingHands.ts';
import { inheriting, otherGuides, reminders, rooms } from './otherGuides.ts';

/** The guide after the player has chosen his first hero. It waits for that. */
const afterDecision = 101004;
const firstTraining = 101007;

/**
 * The guides for newcomers, in their order, from the first words to the first trained hero. A player who comes back in
 * the middle of one begins it anew, so each leads to its place from the main screen.
 */
export const newcomersGuides: Readonly<Record<number, readonly Step[]>> = {
  101002: [
    { type: GuideMgr.TYPE_BLAK, dialogue: '初平二年 春' },
    yueYingSays('主公，三位名将愿随您讨贼。军粮不多，只能先请一位，您来定夺。'),
  ],
  101003: [
    press(tabBar, 'icon3', '三位的名帖，都在【{0}】里。', '背包'),
    // The chest lies before all other items.
    press('BagDialog', 'goodBox_content_GoodsBigItem0', '打开【名将三选箱】，挑一位随您出征。'),
  ],
  [afterDecision]: [
    {
      type: GuideMgr.TYPE_HERO_INFO,
      // The tavern, to which his card leads, is on this tab.
      main_tab: 1,
      model: String(zhaoYun),
      dialogue: '常山赵子龙，一身是胆，正在酒馆等候明主。请他出山，主公便可纵横天下！',
      param: `open_panel:${PanelEventConstants.LOTTERY_NORMAL}`,
    },
  ],
  101005: [
    {
      ...press('CityDialog', building(PanelEventConstants.LOTTERY_NORMAL), '赵将军便在【{0}】，主公请！', '酒馆'),
      main_tab: 1,
      // Only at a login, as his card has led there otherwise.
      startup: onlyAtLogin,
    },
    press('LotteryDialog', 'viewBox_LotterySubNormalView_draws_btn1', '首次{0}不花分文，主公请！', '高级招募'),
  ],
  101006: [
    // The hero speaks, as he is the one to whom the player was led, and more than another reward.
    warriorSays('赵云', '虎牢关前并肩一战，云便认定了明主。从今日起，这杆枪只听主公号令！'),
    press(tabBar, 'icon4', '赵将军既已来投，便率军【{0}】！', '征战'),
    press('GuaJiDialog', 'btnFight', '前方便是蓟城，主公请下令！'),
    forCampaign(press('LineUpDialog', 'actionBox_btnAutoSelect', '点击【{0}】，请众将上阵。', '一键上阵')),
    forCampaign(press('LineUpDialog', 'actionBox_btnOk', '众将已列阵，出征！')),
  ],
  [firstTraining]: train(zhaoYun, '赵将军', '首战告捷！战场上得来的经验，可让【{0}】更强。', press),
};

/**
 * The guides of a staged battle, which rests while somebody speaks. `first` is the number of the one before it; the
 * others have the next numbers.
 */
const battle = (first: number, opening: readonly Step[], reinforcement: string): Record<number, readonly Step[]> => ({
  [first]: opening,
  [first + 1]: [lookAt('WarFightDialog', 'topBox', '左为攻方，右为守方，各剩多少部队，一看便知。')],
  [first + 2]: [yueYingSays('两军分三路列阵，各路先锋捉对厮杀：败者退场，胜者再进一步。')],
  [first + 3]: [yueYingSays(`守军得胜，${reinforcement}便率援军赶来补上缺口！好在主公已到阵前，且看您破敌。`)],
  [first + 4]: [yueYingSays('三路守军皆溃，只剩最后的{0}。再胜一阵，此城可下！', '城防军')],
  [first + 5]: [yueYingSays('城池已破！日后主公率军团攻城，也是这般打法。')],
});

const battles = {
  // When the map of the war is seen for the first time
  ...battle(
    109001,
    [
      yueYingSays('天下城池，各有其主。主公初临国战，不妨先观一场{0}。', '攻城之战'),
      {
        ...press(
          'WarWorldSceneDialog',
          'container_panels_WorldCityMenuView_orders_cityWarBtn',
          '点击【{0}】，看刘皇叔如何破城。',
          '观战',
        ),
        // Below the button, as the other orders are above it.
        bubble_pos: 2,
      },
    ],
    '张梁',
  ),
  // When the player wants to see this battle again
  ...battle(109101, [yueYingSays('当年曹公讨伐黄巾，亦是一座座城池打下来的。主公请看！')], '张宝'),
};

/** Figures that only appear in this battle, with the heroes whom they look like. */
const extras = [
  { type_id: 114401, skin: '130301' },
  { type_id: 115101, skin: '420601' },
  { type_id: 213101, skin: '220101' },
  { type_id: 215101, skin: '230601' },
  { type_id: 215501, skin: '210201' },
  { type_id: 415401, skin: '440501' },
];

/** Up to this level of the role, a defeat sends the player to train his heroes, and later to the smithy. */
const lastLevelOfTraining = 6;

const steps = rowsOf(
  tables.cfg_guide_helper,
  Object.entries({ ...newcomersGuides, ...battles, ...otherGuides, ...reminders }).flatMap(([guide, list]) =>
    list.map((step, index) => ({ guide_id: Number(guide), step: index, ...step })),
  ),
);

// ---- how far each player has got ----

const finishedBy = perPlayer(({ isNewcomer }) => new Set<number>(isNewcomer ? [] : [GuideConst.warId, inheriting]));
/**
 * What some guides lead to, for players who have done it by themselves, or have left before the guide was over: it costs
 * something the second time, or can't be done again.
 */
const isDone = new Map<number, (player: Player) => boolean>([
  [101003, (player) => !hasChoice(player)],
  [afterDecision, hasZhaoYun],
  [101005, hasZhaoYun],
  [101006, (player) => campaignOf(player).pass > 0 && lineUpOf(player).includes(zhaoYunOf(player)?.hero_id ?? -1)],
  [firstTraining, (player) => (zhaoYunOf(player)?.level ?? 1) > 1],
]);

function passOverDone(player: Player): void {
  for (const [guide, holds] of isDone) if (holds(player)) finishedBy(player).add(guide);
}

/**
 * Whether the player has seen the opening story. Its last words are a guide as well, and with them the others begin.
 */
const hasEntered = perPlayer(() => ({ value: false }));

/**
 * Whether the player still has to choose his first hero. He can fight before, and the guides go on when he has chosen.
 */
const hasChoice = (player: Player) => bagOf(player).goods.some(({ type_id }) => type_id === chestOfThree);
const zhaoYunOf = (player: Player) => rosterOf(player).find(({ type_id }) => type_id === zhaoYun);
function hasZhaoYun(player: Player): boolean {
  return zhaoYunOf(player) !== undefined;
}
const isDeciding = (player: Player) => isAtTheBeginning(player) && hasChoice(player);

/** The guide that the player has been given last. */
const given = perPlayer(() => ({ guide: 0 }));

/** The next guide of a newcomer. Other players know the game, and have none. */
const progressOf = (player: Player) => {
  if (player.isNewcomer) passOverDone(player);
  const finished = finishedBy(player);
  const next = Number(Object.keys(newcomersGuides).find((guide) => !finished.has(Number(guide))) ?? 0);
  const isGuided = player.isNewcomer && hasEntered(player).value && !(next === afterDecision && isDeciding(player));
  given(player).guide = isGuided ? next : 0;
  return new m_guide_mission_toc({ guide_id: given(player).guide, finish_missions: [...finished] });
};

/** Gives the player another guide if what he has done calls for it, such as what the present one would lead him to. */
function goOn(player: Player): Answers {
  const { guide } = given(player);
  const progress = progressOf(player);
  return progress.guide_id === guide ? undefined : progress;
}

/** The guides pause after the first training, and the player knows what the experience in the letter is for. */
const greetLed = (player: Player) => (finishedBy(player).has(firstTraining) ? showGreeting(player) : []);

function remind(player: Player): m_guide_hint_toc[] {
  const guide_id = heardBeforePass(player)
    .map(reminderOf)
    .findLast((guide) => guide in reminders);
  return guide_id ? [new m_guide_hint_toc({ guide_id })] : [];
}

const placingGuides = rooms.map(placingOf);

/** Leads a newcomer who has chosen his second hero to his training, and to a place for him. */
function afterItem({ effect_ids }: m_item_use_tos, player: Player): Answers {
  const finished = finishedBy(player);
  const isPlaced = placingGuides.some((guide) => finished.has(guide));
  const chosen = firstThree.find(({ id }) => effect_ids.includes(cardOf(id)));
  // A hero whom the player has already comes as chips, so there is nobody to train.
  const fresh = rosterOf(player).find(
    ({ hero_id, type_id, level }) => type_id === chosen?.id && level === 1 && !lineUpOf(player).includes(hero_id),
  );
  if (!fresh || !finished.has(firstTraining) || isPlaced) return goOn(player);
  return introduce(fresh, player);
}

/** The new-player guide. */
export const guide = feature()
  .table(tables.cfg_guide_helper, steps)
  .sparseTable(tables.cfg_hero_base, extras)
  .sparseTable(tables.cfg_guide_uiname, [
    // With a single hero there is nothing to filter.
    { ui_name: 'EquipDialog', id: 201001, hero_num_limit: 2 },
    { ui_name: 'HeroActListDialog', id: inheriting, hero_num_limit: placeCount + 1 },
    { ui_name: 'TowerBattleDialog', id: 110001 },
    { ui_name: 'WarWorldSceneDialog', id: 109001, min_level: teamLevels[0] },
  ])
  .table(tables.cfg_guide_mission, [
    { id: 120001, min_level: 1, max_level: 30 },
    { id: training, min_level: 1, max_level: lastLevelOfTraining },
    // From the level of the arena on, a player who was beaten there isn't sent away.
    { id: forging, min_level: lastLevelOfTraining + 1, max_level: arenaLevel - 1 },
  ])
  .answer(m_guide_finish_tos, (request, player) => {
    const { op_type, guide_id } = request;
    finishedBy(player).add(guide_id);
    return [
      new m_guide_finish_toc({ op_type, guide_id, finish_missions: [...finishedBy(player)] }),
      progressOf(player),
      ...leadOn(request, player),
      ...greetLed(player),
    ];
  })
  .follows(m_item_use_tos, afterItem)
  .follows(m_fight_finish_tos, (_, player) => goOn(player))
  .afterwards(takeBackUntrue)
  .enter((player) => {
    const progress = progressOf(player);
    hasEntered(player).value = true;
    const plan = hasPlayedToday(player) ? showEvening(player) : [];
    return [progress, ...remind(player), ...greetLed(player), ...plan];
  })
  // Shows the step that this player has reached.
  .opensWith(ModuleCommand.OPEN_GUIDE_HERO_INFO_DIALOG, () => {
    GuideMgr.ins.curGuideId = 101004;
    return null;
  });
