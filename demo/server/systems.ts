import type { CellsOf } from '#core/config/table';
import { cfg_activity_icon, cfg_sys_openlv } from '#core/config/tables/systems';
import { numbered, rowsOf } from '../world/rows.ts';
import type { Player } from './World.ts';

/** When a system opens, and what is told of it. */
export interface SystemRule {
  /** Belongs to another system, which is announced for both; with `announced`, it has a badge of its own. */
  isPart?: boolean;
  /** The rule is for this page alone. */
  readonly page?: number;
  readonly name: string;
  /** What players read before it opens. */
  readonly about?: string;
  readonly level?: number;
  /** What else it waits for: a VIP level, a day of the server's, passes won in the campaign, floors of the trials. */
  readonly vipLevel?: number;
  readonly day?: number;
  readonly pass?: number;
  readonly floor?: number;
  /** When it is open each day: `06:00:00|23:59:59`. */
  readonly hours?: string;
  /** The main tab to which links to it turn first. The way back ends there, too, instead of where the player came from. */
  readonly tab?: number;
  /** The city tells of it before it opens; from 10 on a dialog announces it then, that of the highest first. */
  readonly announced?: number;
}

/** Players hear of a system so many levels before it opens; of the first ones from the beginning. */
const previewedBefore = 8;

export function openingOf(eventId: number, rule: SystemRule) {
  const { name, about = '建功立业，奖励丰厚。', level = 1, tab = 0, announced = 0, isPart = false, page = 0 } = rule;
  return rowsOf(cfg_sys_openlv, [
    {
      eventId,
      childId: page,
      systemName: name,
      open_vip: rule.vipLevel ?? 0,
      openLevel: level,
      openDays: rule.day ?? 0,
      guaji_pass: rule.pass ?? 0,
      tower_pass: rule.floor ?? 0,
      open_hour: rule.hours ?? '',
      tabIndex: tab,
      open_tips_index: announced,
      main_open_preview: announced > 0 && !isPart ? 1 : 0,
      preview_icon: `sys_${eventId}`,
      preview_level: level > 1 && !isPart ? `${Math.max(1, level - previewedBefore)}|${level}` : '0',
      preview_desc: about,
    },
  ]);
}

/** The row of a system on the tab of trials: what awaits there, and the items that it brings. */
export const trialOf = (sys_id: number, desc: string, items: readonly number[]) => [
  {
    sys_id,
    desc,
    ...numbered(
      'reward_',
      items.map((typeId) => `${typeId}|1`),
    ),
  },
];

type IconRow = Partial<CellsOf<(typeof cfg_activity_icon)['columns']>>;

/**
 * Where icons of the main screen stand. Each upper corner of the city holds three side by side; more make further rows, which
 * cover its roofs.
 */
const corners = {
  topLeft: { show_tag: 1, pos: 1, align: 1, floor: 1 },
  topRight: { show_tag: 1, pos: 1, align: 2, floor: 1 },
  bottom: { show_tag: 1, pos: 2, floor: 1 },
  idleLeft: { show_tag: 2, gj_pos: 1, gj_floor: 1 },
  idleRight: { show_tag: 2, gj_pos: 2, gj_floor: 1 },
} satisfies Record<string, IconRow>;

export interface IconPlace {
  /** A corner of the city or of the idle screen, or the icon that shows this one when it is tapped. */
  readonly at: keyof typeof corners | number;
  /** The lower, the nearer to the corner. Numbers leave room for others between them. */
  readonly order?: number;
  /** Where no system says when it comes. */
  readonly level?: number;
  /** Shows only while the server says so; the demo server does. */
  readonly byServer?: boolean;
  /** Light runs around it. */
  readonly shines?: boolean;
  /** The same, up to this moment: an event has ended, and nothing is left to be taken. */
  readonly until?: (player: Player) => number;
}

export function iconOf(id: number, { at, order = 50, level = 1, byServer = false, shines = false, until }: IconPlace) {
  const place: IconRow = typeof at === 'number' ? { parentID: at } : corners[at];
  const openType = byServer || until ? 1 : 0;
  const row = {
    id,
    icon: `icon_${id}`,
    openType,
    openlv: level,
    weight: order,
    gj_sort: order,
    showEff: Number(shines),
  };
  return rowsOf(cfg_activity_icon, [{ ...row, ...place }]);
}

/** The page behind a help button: a title and numbered sentences. */
export const helpPage = (id: number, title: string, sentences: readonly string[]) => [
  {
    id,
    desc: [
      `<b style="font-size:24px;color:#8a3d1c">${title}</b>`,
      ...sentences.map((sentence, index) => `${index + 1}. ${sentence}`),
    ].join('<br/>'),
  },
];
