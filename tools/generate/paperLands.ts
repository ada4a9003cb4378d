import type { SceneDescription } from '#engine/scene/description';

const river = 'common/paper_hills.png';

/** What is painted at the foot of sheets of paper, by the folders of their scenes. Those of all others have a river. */
const folders: Readonly<Record<string, string>> = {
  town: 'allBuy cityAct cornucopia levelGift lottery payment shop specialFunds teHuiShop welfare',
  camp: 'arena crossTeam csgdwar family familyActivity familyRankActivity familyRedPack familySymbol familyTask familytrialwar kingWar lineUp prepare randomPvP strong trial war warAuto warEquip',
  garden:
    'activity brand cheerPrefix examAct fashionActivity fortuneCat friend hero heroAct heroCollect herorollcall letter puzzle sevenGoal springShop timeActivity travel',
};
const lands = new Map(
  Object.entries(folders).flatMap(([land, names]) => names.split(' ').map((name) => [name, land] as const)),
);

/** Shops show a town at the foot of their sheets, armies a camp: players see where they are, and not the same hills everywhere. */
export function giveLand(root: SceneDescription, folder: string): void {
  const land = lands.get(folder);
  if (!land) return;
  if (root.props?.skin === river) root.props.skin = `res/ui/common/paper_${land}.png`;
  for (const child of root.child ?? []) giveLand(child, folder);
}
