import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { type p_hero, p_kv } from '#core/net/sharedRecords';
import { skillSignNames } from '#demo/art/skills';
import { CheerPrefixDataCenter } from '#modules/heroes/cheerPrefix/CheerPrefixDataCenter';
import {
  m_prefix_skill_info_toc,
  m_prefix_skill_info_tos,
  m_prefix_skill_reset_toc,
  m_prefix_skill_reset_tos,
  m_prefix_skill_upgrade_toc,
  m_prefix_skill_upgrade_tos,
  m_prefix_upgrade_toc,
  m_prefix_upgrade_tos,
  p_prefix_skill_info,
} from '#modules/heroes/cheerPrefix/cheerPrefixMessages';
import { signOfSkill } from '../../content/skillSigns.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { cellOf, type Price, pay, shortage } from '../costs.ts';
import { careerOf, nationOf } from '../fighters.ts';
import { attack, attributeCells, type Gain, hp, magicDefence, physicalDefence, speed } from '../items/attributes.ts';
import { refusal } from '../refusal.ts';
import { change, roleOf } from '../role.ts';
import { lineUpOf } from './heroes.ts';
import { titleDecree } from './heroMaterials.ts';

// ---- titles ----

const prefixCode = 38;
const lastTitle = 12;
const pointsOfTitle = 8;
const fromHereForDecrees = 3;

const decrees = (title: number): Price[] =>
  title >= fromHereForDecrees && title < lastTitle ? [[titleDecree, 2 * title]] : [];
const levelFor = (title: number) => 12 * title;
/** The power that a title asks for. */
const powerFor = (title: number) => 4_300 * title * title * (title + 2);
const titleGainsAt = (title: number): Gain[] =>
  title > 0
    ? [
        [attack, 180 * title],
        [hp, 2400 * title],
        [speed, 3 * title],
      ]
    : [];

export const titleGains = (player: Player) => titleGainsAt(roleOf(player).attr.prefix);

function promote(player: Player): Answers {
  const { prefix, level, power } = roleOf(player).attr;
  if (prefix >= lastTitle) return refusal('已晋升到顶级');
  if (level < levelFor(prefix) || power < powerFor(prefix)) return refusal('未达到晋级条件');
  const paid = pay(player, decrees(prefix));
  if (!paid) return shortage(player, decrees(prefix));
  return [...paid, change(player, 'prefix', prefixCode, 1), new m_prefix_upgrade_toc(), infoOf(player)];
}

// ---- tactics ----

/** Whom a tactic makes stronger: all heroes, or those of a nation, of a career, in front or behind. */
const all = 1;
const nation = 2;
const job = 3;
const front = 4;
const back = 5;

type Target = readonly [kind: number, param: number];
type Column = readonly [target: Target, code: number, ...names: string[]];

const pages: readonly { name: string; root: string; needs: number; columns: readonly Column[] }[] = [
  {
    name: '阵型基础',
    root: '排兵布阵',
    needs: 0,
    columns: [
      [[front, 0], hp, '坚壁', '铁甲', '不动如山'],
      [[front, 0], physicalDefence, '盾墙', '拒马', '固若金汤'],
      [[back, 0], attack, '齐射', '强弩', '万箭齐发'],
    ],
  },
  {
    name: '职业基础',
    root: '因材施教',
    needs: 10,
    columns: [
      [[job, 1], hp, '护卫', '重甲', '中流砥柱'],
      [[job, 2], attack, '突骑', '冲阵', '所向披靡'],
      [[job, 3], attack, '精兵', '先登', '一击必杀'],
      [[job, 4], magicDefence, '谋略', '连环', '运筹帷幄'],
    ],
  },
  {
    name: '阵营基础',
    root: '同心同德',
    needs: 20,
    columns: [
      [[nation, 1], attack, '青州兵', '虎豹骑', '挟天子令'],
      [[nation, 2], hp, '白毦兵', '无当飞军', '汉室正统'],
      [[nation, 3], speed, '解烦兵', '水师', '坐断东南'],
      [[nation, 4], attack, '西凉骑', '陷阵营', '逐鹿中原'],
    ],
  },
  {
    name: '用兵如神',
    root: '知己知彼',
    needs: 30,
    columns: [
      [[all, 0], attack, '其疾如风', '侵掠如火', '动如雷震'],
      [[all, 0], hp, '其徐如林', '以逸待劳', '百战不殆'],
      [[all, 0], physicalDefence, '不动如山', '难知如阴', '立于不败'],
    ],
  },
];

const lastLevel = 5;
const needLevel = 3;
const sizes = new Map([
  [hp, 900],
  [speed, 4],
]);

interface Tactic {
  readonly page: number;
  readonly skill: number;
  readonly name: string;
  readonly position: number;
  readonly need: string;
  readonly cost: number;
  readonly target: Target;
  readonly code: number;
}

const tactics: readonly Tactic[] = pages.flatMap(({ root, columns }, index) => {
  const page = index + 1;
  const rootId = 1000 * page;
  const grown = columns.flatMap(([target, code, ...names], column) =>
    names.map((name, row) => {
      const skill = rootId + 10 * (column + 1) + row + 1;
      const before = row === 0 ? rootId : skill - 1;
      return { page, skill, name, position: column + 1, need: `${before}|${needLevel}`, cost: row + 1, target, code };
    }),
  );
  return [
    { page, skill: rootId, name: root, position: 0, need: '', cost: 1, target: [all, 0] as const, code: attack },
    ...grown,
  ];
});

const gainAt = ({ code, cost }: Tactic, level: number): Gain => [code, (sizes.get(code) ?? 70) * cost * level];

/** The levels of the tactics that the player has learnt. */
const learntBy = perPlayer(() => new Map<number, number>());

const spentOn = (player: Player, page: number) =>
  tactics
    .filter((tactic) => tactic.page === page)
    .reduce((sum, { skill, cost }) => sum + cost * (learntBy(player).get(skill) ?? 0), 0);

const pageNumbers = pages.map((_, index) => index + 1);

/**
 * The picture of each tactic. Two of a page never have the same: the first has the one that fits its name, and the
 * others any that is free.
 */
const signs = new Map(
  pageNumbers.flatMap((number) => {
    const own = tactics.filter(({ page }) => page === number);
    const wanted = own.map(({ name }) => signOfSkill(name));
    const free = skillSignNames.filter((sign) => !wanted.includes(sign));
    return own.map(({ skill }, index) => {
      const sign = wanted[index];
      return [skill, wanted.indexOf(sign) === index ? sign : (free.shift() ?? sign)] as const;
    });
  }),
);
const pointsLeft = (player: Player) =>
  pointsOfTitle * roleOf(player).attr.prefix - pageNumbers.reduce((sum, page) => sum + spentOn(player, page), 0);

const infoOf = (player: Player) =>
  new m_prefix_skill_info_toc({
    cur_points: pointsLeft(player),
    skill_list: pageNumbers.map(
      (type) =>
        new p_prefix_skill_info({
          type,
          use_opints: spentOn(player, type),
          skill_level: tactics
            .filter(({ page }) => page === type)
            .map(({ skill }) => new p_kv({ key: skill, val: learntBy(player).get(skill) ?? 0 })),
        }),
    ),
  });

function learn(player: Player, { skill_id }: m_prefix_skill_upgrade_tos): Answers {
  const tactic = tactics.find(({ skill }) => skill === skill_id);
  const learnt = learntBy(player);
  const level = learnt.get(skill_id) ?? 0;
  if (!tactic || level >= lastLevel) return refusal('战法已满级');
  const [before = 0, needed = 0] = tactic.need.split('|').map(Number);
  const isPageOpen = tactic.page === 1 || spentOn(player, tactic.page - 1) >= pages[tactic.page - 1].needs;
  if (!isPageOpen || (before > 0 && (learnt.get(before) ?? 0) < needed)) return refusal('战法尚未解锁');
  if (pointsLeft(player) < tactic.cost) return refusal('战法点不足');
  learnt.set(skill_id, level + 1);
  return [new m_prefix_skill_upgrade_toc(), infoOf(player)];
}

function forget(player: Player, { type, is_all }: m_prefix_skill_reset_tos): Answers {
  for (const { page, skill } of tactics) if (is_all || page >= type) learntBy(player).delete(skill);
  return [new m_prefix_skill_reset_toc({ type, is_all }), infoOf(player)];
}

const placesInFront = 3;

function isTarget(player: Player, { hero_id, type_id }: p_hero, [kind, param]: Target): boolean {
  const place = lineUpOf(player).indexOf(hero_id);
  if (kind === nation) return nationOf({ id: type_id }) === param;
  if (kind === job) return careerOf({ id: type_id }) === param;
  if (kind === front) return place >= 0 && place < placesInFront;
  return kind === all || place >= placesInFront;
}

/** What a hero gains by the player's tactics. */
export const tacticGains = (player: Player, hero: p_hero): Gain[] =>
  tactics.flatMap((tactic) => {
    const level = learntBy(player).get(tactic.skill) ?? 0;
    return level > 0 && isTarget(player, hero, tactic.target) ? [gainAt(tactic, level)] : [];
  });

const firstTactic = (player: Player) => {
  CheerPrefixDataCenter.instance.setSkillInfo(infoOf(player));
  return CheerPrefixDataCenter.instance.getTypeVo(1)!.root!;
};

const fullTactic = (player: Player) => {
  const tactic = firstTactic(player);
  return tactic.at(tactic.max);
};

/** Titles that power earns, and the tactics that come with them. */
export const cheerPrefix = feature()
  .system(id.CHEER_PREFIX, { name: '头衔', about: '积累功绩，换取更高头衔。', level: 16 })
  .table(
    tables.cfg_prefix,
    numbersFrom(0, lastTitle).map((title) => ({
      id: title,
      icon: title > 0 ? `title_${title}` : '',
      prefix_level: title,
      level_limit: levelFor(title),
      power_limit: powerFor(title),
      need_item: decrees(title).map(cellOf).join(),
      skill_points: pointsOfTitle * title,
      ...attributeCells(titleGainsAt(title)),
    })),
  )
  .table(
    tables.cfg_prefix_skill_open,
    pages.map(({ name, needs }, index) => ({
      type: index + 1,
      name,
      open_limit: needs > 0 ? `${index}|${needs}` : '',
    })),
  )
  .table(
    tables.cfg_prefix_skill,
    tactics.flatMap((tactic) =>
      numbersFrom(0, lastLevel).map((level) => ({
        id: 10 * tactic.skill + level,
        skill_type: tactic.page,
        skill_id: tactic.skill,
        skill_level: level,
        position: tactic.position,
        open_limit: tactic.need,
        icon: skillSignNames.indexOf(signs.get(tactic.skill)!),
        name: tactic.name,
        cost_points: level < lastLevel ? tactic.cost : 0,
        attr_type: tactic.target.join('|'),
        ...attributeCells(level > 0 ? [gainAt(tactic, level)] : []),
      })),
    ),
  )
  .habit(
    new m_prefix_upgrade_tos(),
    ...tactics.map(({ page, skill }) => new m_prefix_skill_upgrade_tos({ type: page, skill_id: skill })),
  )
  .answer(m_prefix_upgrade_tos, (_, player) => promote(player))
  .answer(m_prefix_skill_info_tos, (_, player) => infoOf(player))
  .answer(m_prefix_skill_upgrade_tos, (request, player) => learn(player, request))
  .answer(m_prefix_skill_reset_tos, (request, player) => forget(player, request))
  .opensWith(ModuleCommand.OPEN_CHEER_PREFIX_SKILL_UP_DIALOG, firstTactic)
  .opensWith(ModuleCommand.OPEN_CHEER_PREFIX_SKILL_FULL_DIALOG, fullTactic)
  .opensWith(ModuleCommand.OPEN_CHEER_PREFIX_SKILL_TIPS_DIALOG, () => 1);
