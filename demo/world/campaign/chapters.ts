import * as tables from '#core/config/allTables';
import { strongholdNames } from '../../art/lands/strongholdNames.ts';
import { isNameless, rebels, troops, withOwnFaces } from '../../content/people.ts';
import { campaignCities } from '../../content/worldMap/china.ts';
import { feature } from '../../server/World.ts';

/** The cities of the campaign, one for each chapter. */
export const chapterNames = campaignCities.slice(0, 10);
/** By chapter, the lands through which armies march to its city. */
export const landsTo = [
  ['plain', 'pass', 'river', 'ruins'],
  ['snow', 'pass'],
  ['river', 'plain'],
  ['rice', 'river'],
  ['pass', 'bamboo'],
  ['rice', 'ruins'],
  ['plain', 'rice'],
  ['bamboo', 'pass'],
  ['river', 'bamboo'],
  ['river', 'fire'],
] as const;
/**
 * By chapter, the grounds on which its passes are fought for, in turn. In the first chapter each pass has a ground of
 * its own.
 */
const groundsOf: readonly (readonly string[])[] = [
  strongholdNames,
  ['snow', 'windGap'],
  ['river', 'bridge', 'plain'],
  ['bronzeBird', 'rice', 'greatHouse'],
  ['pass', 'gorge', 'smokyWood'],
  ['emperorsPalace', 'capitalWall', 'camelStreet'],
  ['cornfields', 'plain', 'wallWalk'],
  ['riders', 'bamboo', 'nightRoad'],
  ['hanRiver', 'bamboo', 'river'],
  ['warRiver', 'fire', 'river'],
];
/** The land that the idle campaign shows for a ground. */
const idleLandOf: Readonly<Record<string, number>> = {
  rice: 8002,
  river: 8002,
  bamboo: 8002,
  pass: 8003,
  desert: 8003,
  fire: 8003,
  snow: 8004,
};
export const passesPerChapter = 24;
/**
 * The names of the passes on the way to a city, from the border to its hall. The first chapter has names of its own.
 */
export const placesOnTheWay =
  '界碑 官道 松岗 石桥 茶亭 山寨 马场 隘口 粮仓 古祠 军屯 烽火台 渡口 营门 箭楼 壕沟 哨塔 外城 瓮城 城门 武库 校场 内城 府衙'.split(
    ' ',
  );
export const lastPass = chapterNames.length * passesPerChapter;
/**
 * How far a pass lies behind the one from which on heroes learn more, and earn less: their levels cost more there than
 * before, but little else does, and silver would lie idle.
 */
export const passesBeyond = (pass: number) => Math.max(0, pass - 60);
/** The level that a role needs for a pass. */
export const levelAt = (pass: number) => Math.ceil(pass * 0.45);
export const chapterOf = (pass: number) => Math.min(chapterNames.length, Math.ceil(pass / passesPerChapter));

export function groundOf(pass: number): string {
  const grounds = groundsOf[chapterOf(pass) - 1];
  return grounds[(pass - 1) % grounds.length];
}

/** The soldiers whom the heroes meet on the road, three at a time. The three fight for the same lord. */
const wayfarers = [rebels.filter(isNameless), ...Object.values(troops)].flatMap((soldiers) => {
  const host = withOwnFaces([...soldiers, ...soldiers, ...soldiers]);
  return host.map((_, first) => [0, 1, 2].map((place) => host[(first + place) % host.length]));
});

/** The lands of the campaign, and what is met there while the heroes walk through them. */
export const chapters = feature()
  // The heroes walk in a parade.
  .sparseTable(tables.cfg_guide_group_limit, [{ platform_name: 'default', guaji_index: 3 }])
  .sparseTable(
    tables.cfg_main_battle_chapter_bg,
    landsTo.map((lands, index) => ({
      chapter: index + 1,
      bg_sky: lands.map((land) => `sky_${land}`).join('|'),
      bg_floor: lands.map((land) => `floor_${land}`).join('|'),
      bg_sky_compressed: lands.map((land) => `sky_${land}_compressed`).join('|'),
      bg_floor_compressed: lands.map((land) => `floor_${land}_compressed`).join('|'),
      bg_door: 'door1',
      t8_map_res_key: idleLandOf[lands[0]] ?? 8001,
    })),
  )
  .sparseTable(
    tables.cfg_guaji_monster,
    wayfarers.map((group, index) => ({
      id: index + 1,
      prob: 10,
      ...Object.fromEntries(group.map(({ id }, place) => [`monster_id_${place + 1}`, id])),
      my_talk: index % 2 === 0 ? '5000|前方有敌军，随我杀！' : '0|',
      showdoor: index % 3 === 0 ? 1 : 0,
      doorres: 'door1',
    })),
  );
