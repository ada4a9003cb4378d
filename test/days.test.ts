import { expect, test } from 'vitest';
import { type Gifts, VisitedWorld } from './players/VisitedWorld.ts';
import { allDialogs } from './screens/registeredDialogs.ts';

const dayMs = 86_400_000;
const dialogs = allDialogs();

/** Where something has to happen before there is more. */
const earned: Readonly<Record<string, string>> = {
  BookMissionDialog: 'a mission is done once',
  BrandMissionDialog: 'as above',
  DailyMissionDialog: 'missions have to be done first',
  FestivalActivityDialog: 'as above',
  FestivalShengDanActivityDialog: 'as above',
  FashionActivityDialog: 'as above',
  HeroCollectMissionDialog: 'as above',
  HeroRollCallTaskDialog: 'as above',
  HuntActivityDialog: 'as above',
  PrepareDialog: 'as above',
  VipMissionDialog: 'as above',
  PassRewardDialog: 'passes have to be won first',
  SpecialFundsDialog: 'as above',
  TrialRewardDialog: 'as above',
  WelfareWarMakesAllDialog: 'as above',
  HeroUpActDialog: 'heroes have to grow first',
  WarUpActDialog: 'as above',
  TimeActivityDialog: 'some pages reward what was done',
  FamilyActivityDialog: 'the legion has to gather points first',
  TopsActivityDialog: 'a race is won once',
  WorldBossRewardDialog: 'the boss has to be hurt first',
  CrossBookDialog: 'a boss falls for the first time once',
  CrossTeamAwardDialog: 'help is thanked for once',
  PrepareFeteGlobalDialog: 'everybody has to give first',
  TravelDialog: 'heroes have to set out first',
  FriendDialog: 'friends give when they are there',
  LetterDialog: 'letters come when something has happened',
  WarDialog: 'land has to be held for some hours',
  CsgdWarTeamDialog: 'as above',
  HeroActShopDialog: 'a present for the first visit',
};

/** A boss falls for the first time once, and a VIP level brings its present once; both lie among daily gifts. */
const givenOnce: readonly string[] = [
  ...['m_team_boss_activity_tos', 'WELFARE 9105'],
  ...['m_vip_buy_gift_tos', 'LIMIT_TIME_ACT 990002', 'MENU_TAB_7 8006'],
];

/** These last for some days only. */
const overInAWeek: readonly string[] = ['SpringShopDialog'];

/** Their rounds are weeks. */
const weekly: readonly string[] = ['FamilyRankActivityDialog'];

/** These stand for other things, too. */
const shared: readonly string[] = ['HERO_COLLECT 0', 'CROSS_REALM 0'];

/** Whether a dialog has so many days later whatever it had. */
function givesAgain(name: string, days: number): boolean {
  if (name in earned) return false;
  return days < 7 ? !weekly.includes(name) : !overInAWeek.includes(name);
}

/** What is wrong with a dialog that was emptied some days ago. `calling` are the red points before it was opened again. */
function faultsOf(before: Gifts, now: Gifts, calling: readonly string[], isAgain: boolean): string[] {
  const comesBack = (one: string) => !shared.includes(one) && !givenOnce.includes(one);
  const dots = before.dots.filter(comesBack);
  const isCalling = (dot: string) => calling.includes(dot);
  if (!isAgain) return now.taken.length > 0 ? [] : dots.filter(isCalling).map((dot) => `${dot} calls for nothing`);
  const missing = before.taken.filter((request) => comesBack(request) && !now.taken.includes(request));
  const silent = dots.filter((dot) => !isCalling(dot));
  return [...missing.map((request) => `nothing more for ${request}`), ...silent.map((dot) => `${dot} doesn't call`)];
}

test('what is given each day or week can be had again on the next, and is called for as long as it runs', async () => {
  const start = new Date(2026, 5, 10, 12).getTime();
  const world = await VisitedWorld.open(new Date(start));
  world.logIn();
  const first = world.takeAll(dialogs);
  const emptied = dialogs.filter(([name]) => first.get(name)!.taken.length > 0);
  const found: string[] = [];
  for (const days of [1, 7]) {
    world.stayUntil(start + days * dayMs);
    const { dots } = world;
    for (const [name, gifts] of world.takeAll(emptied)) {
      const faults = faultsOf(first.get(name)!, gifts, dots, givesAgain(name, days));
      found.push(...faults.map((fault) => `${name}, ${days} days later: ${fault}`));
    }
  }
  expect(found).toEqual([]);
});
