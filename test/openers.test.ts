import { expect, test } from 'vitest';
import { cfg_activity_icon, cfg_game_desc, cfg_sys_openlv } from '#core/config/allTables';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { World } from '#demo/server/World';
import { features } from '#demo/world/features';
import { sourceTexts } from './client/sourceTexts.ts';
import { registeredDialogs } from './screens/registeredDialogs.ts';

/** Dialogs that nothing else leads to, and why. */
const withoutWay: Readonly<Record<string, string>> = {
  ChapterRewardDialog: 'chapters bring their rewards by themselves',
  CsgdWarAutoFamilyListDialog: 'whose teams are hosted stands on the screen of hosting',
  CsgdWarRewardDoubleDialog: 'no war multiplies its rewards',
  EquipDialog: 'the smithy leads there by its panel',
  FamilyRedPackOpenDialog: 'one tap grabs a packet, and its card tells what it holds',
  FamilyTrialWarLookDialog: 'cities of the trial have no locks',
  HeroDebrisSelectFilterDialog: 'chips are chosen without a filter',
  HeroRecyclePingZhiDialog: 'heroes are marked by their quality on the screen itself',
  LineUpTuiJianDialog: 'the tavern recommends no line-ups',
  MasterSpecialEquipDialog: 'special pieces are worn from the bag',
  MazeChooseDiffucultDialog: 'who has passed a maze chooses there how it goes on',
  MergeServerPanel: 'no servers merge in the demo world',
  RandomBossShopRewardDialog: 'these shops stand in the city’s shop',
  RideSkillSuccessDialog: 'new skills come up as rewards do',
  RideTuJianStarDialog: 'nobody collects stars of mounts yet',
  RideUpdatePingZhiDialog: 'mounts are chosen one by one',
  ShopRewardDialog: 'these shops stand in the city’s shop',
  SymbolChanceDialog: 'the workshop itself tells the chances',
  VipMissionDialog: 'the tip of a finished mission leads there by its panel',
  WarDeclareDialog: 'legions gather for an attack without declaring it',
  WarLockDialog: 'cities of the war have no locks',
  WxShareDialog: 'friends are invited day by day',
};

const sources = Object.entries(sourceTexts('src')).filter(([file]) => !/(Events|eventNames)\.ts$/.test(file));

/** How often the client's code names each event. What opens the panels of links stands in a table of its own. */
function mentions(): Map<unknown, number> {
  const counts = new Map<unknown, number>();
  for (const [file, source] of sources) {
    if (file.endsWith('/PanelEventConstants.ts')) continue;
    for (const [event] of source.matchAll(/\b[A-Z]+(?:_[A-Z0-9]+)+\b/g))
      counts.set(event, (counts.get(event) ?? 0) + 1);
  }
  return counts;
}

const layouts = Object.values(sourceTexts('src/com/ui/res', /\.scene\.tsx$/));

/** Help pages that screens open without naming them, and how. */
const foundOtherwise: Readonly<Record<number, string>> = {
  96: 'each fund has the page after that of the one before',
  1105: 'the row of a legion’s activity names it',
};

/** What scenes give their help buttons, and the numbers in whatever code says of help, rules and pages. */
function helpPagesNamed(): Set<number> {
  const buttons = layouts.flatMap((layout) => layout.match(/<HelpButton page[^>]*>/g) ?? []);
  const statements = sources.flatMap(([, source]) => {
    const code = source.replace(/\/\*.*?\*\//gs, '');
    return code.match(/(help|rules|page|backBar)\w*\b[^;]*;/gi) ?? [];
  });
  return new Set([...buttons, ...statements].flatMap((text) => text.match(/\b\d+\b/g) ?? []).map(Number));
}

const rowsOfWorld = () =>
  new World(features).rows() as ReadonlyMap<unknown, readonly Readonly<Record<string, unknown>>[]>;

/** Systems with an icon, a building or a tab, or where a row of a table leads. */
function systemsOfWorld(): Set<number> {
  const rows = rowsOfWorld();
  const links = [...rows.values()].flat().map(({ link }) => Number.parseInt(String(link), 10));
  const icons = rows.get(cfg_activity_icon)!.map(({ id }) => Number(id));
  return new Set([...links, ...icons, ...rows.get(cfg_sys_openlv)!.map(({ eventId }) => Number(eventId))]);
}

test('every dialog has a way that leads to it, or a reason why it has none', () => {
  const named = mentions();
  const systems = systemsOfWorld();
  const linked = new Set<unknown>(
    [...PanelEventConstants.panelIdEventDic].flatMap(([panel, event]) => (systems.has(panel) ? event : [])),
  );
  const dialogs = registeredDialogs();
  // A controller names the event of each dialog once, to register it: whatever opens it names it again.
  const lost = dialogs.filter(([, , event]) => named.get(event)! < 2 && !linked.has(event)).map(([name]) => name);
  expect(dialogs.length).toBeGreaterThan(400);
  expect([...new Set(lost)].sort()).toEqual(Object.keys(withoutWay));
});

test('every help page is opened by some screen', () => {
  const named = helpPagesNamed();
  const pages = rowsOfWorld()
    .get(cfg_game_desc)!
    .map(({ id }) => Number(id));
  const lost = pages.filter((page) => !named.has(page)).sort((a, b) => a - b);
  expect(pages.length).toBeGreaterThan(60);
  expect(lost.map(String)).toEqual(Object.keys(foundOtherwise));
});
