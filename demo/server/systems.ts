import type { CellsOf } from '#core/config/table';
import { cfg_activity_icon, cfg_sys_openlv } from '#core/config/tables/systems';
import { numbered, rowsOf } from '../world/rows.ts';
import type { Player } from './World.ts';

/** When a system opens, and what players are told of it. */
export interface SystemRule {
  /** The system is part of another one, with which it is announced. With `announced`, it has its own badge. */
  isPart?: boolean;
  /** The page (sub id) that the rule is for; without it, the whole system. */
  readonly page?: number;
  readonly name: string;
  /** The text for players who can't open it yet. */
  readonly about?: string;
  readonly level?: number;
  /**
   * Further conditions: a VIP level, a day since the server's opening, passes of the campaign, floors of the trials.
   */
  readonly vipLevel?: number;
  readonly day?: number;
  readonly pass?: number;
  readonly floor?: number;
  /** The hours in which it is open each day: `06:00:00|23:59:59`. */
  readonly hours?: string;
  /**
   * The main tab that links to the system open first. The way back then leads to this tab, and not to the screen with
   * the link.
   */
  readonly tab?: number;
  /**
   * The city announces the system before it opens. From 10 on, a dialog also announces that it has opened; if there are
   * several, the highest number comes first.
   */
  readonly announced?: number;
}

/** Systems are announced so many levels before they open. */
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

/** The row of a system on the tab of trials, with a description and the items that it brings. */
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
 * The places for icons on the main screen. Each upper corner of the city has room for three side by side. Further ones
 * begin another row, which covers the roofs of the city.
 */
const corners = {
  topLeft: { show_tag: 1, pos: 1, align: 1, floor: 1 },
  topRight: { show_tag: 1, pos: 1, align: 2, floor: 1 },
  bottom: { show_tag: 1, pos: 2, floor: 1 },
  idleLeft: { show_tag: 2, gj_pos: 1, gj_floor: 1 },
  idleRight: { show_tag: 2, gj_pos: 2, gj_floor: 1 },
  /** At both places, for what players need wherever they are. */
  bottomAndIdleLeft: { show_tag: 3, pos: 2, floor: 1, gj_pos: 1, gj_floor: 1 },
} satisfies Record<string, IconRow>;

export interface IconPlace {
  /** A corner of the city or of the idle screen; or the id of another icon, which shows this one when it is tapped. */
  readonly at: keyof typeof corners | number;
  /** Lower numbers are nearer to the corner. They leave room for further icons. */
  readonly order?: number;
  /** The level from which the icon is shown, if it belongs to no system of the feature. */
  readonly level?: number;
  /** The icon shows only while the server says so. The demo server always does. */
  readonly byServer?: boolean;
  /** A light runs around the icon. */
  readonly shines?: boolean;
  /** The server shows the icon until this moment, as for an event whose rewards can still be taken. */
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

/** The rows of a help page, with a title and numbered sentences. */
export const helpPage = (id: number, title: string, sentences: readonly string[]) => [
  {
    id,
    desc: [
      `<b style="font-size:24px;color:#8a3d1c">${title}</b>`,
      ...sentences.map((sentence, index) => `${index + 1}. ${sentence}`),
    ].join('<br/>'),
  },
];
