import { GlobalConfig } from '#core/GlobalConfig';
import { Camp, isMyTeam, leftWeapon, rightWeapon } from './actors.ts';

/** A place on the battle ground; a third number is the size of who stands there. */
export type Place = readonly [x: number, y: number, scale?: number];

/** Where soldiers stand beside their hero. */
export const soldierPos: readonly Place[] = [
  [-84, -2],
  [-72, -32],
  [-72, 29],
];
/** The same for heroes at the edge of a narrow window: nearer to them, and before their cloaks. */
const soldierPosAtEdge: readonly Place[] = [
  [-52, 3],
  [-54, -30],
  [-46, 32],
];

/** The middle of the fight. */
export const mapCenterPos: Place = [360, 680];

const middle = 730;
/** In portrait the back rows stand lower, and all further apart, so that everybody can be seen: also behind who is taller. */
const portrait = { front: [260, 470], back: [116, 606], firstRow: 466, rowHeight: 212, backY: 66, apart: 0 };
const wide = { front: [260, 470], back: [20, 700], firstRow: 524, rowHeight: 179, backY: 0, apart: 150 };

const layout = () => (GlobalConfig.isYeGame ? wide : portrait);

/**
 * High screens have so much room for each row that nobody's name covers whoever stands behind him. With more, the lowest
 * would stand on the steps, rocks and shores at the edge of the ground.
 */
const mostRowRoom = 28;
const roomShare = 0.16;

function extraRowHeight(): number {
  const { DeviceH, DesignDeviceH, isYeGame, uiScale } = GlobalConfig;
  const spare = isYeGame ? 0 : DeviceH / uiScale - DesignDeviceH;
  return Math.max(0, Math.min(spare * roomShare, mostRowRoom));
}

/** How far the rows of a side are apart. */
export const rowHeight = (): number => layout().rowHeight + extraRowHeight();

/** The place of a fighter's number: 1 to 3 and 101 to 103 in front, 4 to 6 and 104 to 106 behind them. */
export function rolePos(number: number): Place | null {
  const { front, back, firstRow, backY, apart } = layout();
  const side = isMyTeam(number) || number === leftWeapon ? 0 : 1;
  const outwards = side === 0 ? -apart : apart;
  if (number === leftWeapon || number === rightWeapon) return [[200, 540][side] + outwards, middle];
  const place = (number % 100) - 1;
  if (place < 0 || place > 5 || number > 106) return null;
  const isFront = place < 3;
  const y = firstRow + (place % 3) * rowHeight();
  return [(isFront ? front : back)[side] + outwards, y + (isFront ? 0 : backY)];
}

/** Where the soldiers of the fighter with a number stand beside him. */
export function soldierPosOf(number: number): readonly Place[] {
  const isAtEdge = !GlobalConfig.isYeGame && number < leftWeapon && number % 100 > 3;
  return isAtEdge ? soldierPosAtEdge : soldierPos;
}

export const fighterNumbers = [1, 2, 3, 4, 5, 6, 101, 102, 103, 104, 105, 106];

/** The middle of a side. */
export function campCenterPos(camp: number): Place {
  const { apart } = layout();
  return camp === Camp.Left ? [150 - apart, middle] : [570 + apart, middle];
}

/** How wide both sides together are in the wide layout, with what they hold and carry. */
const fightWidth = 1320;
const nearest = 1.5;
/** In portrait the back rows stand near the edges. */
const nearestPortrait = 1.06;

/** How near the camera is. In wide windows it comes up to the fighters, until they fill the picture. */
export function cameraScale(): number {
  const { DeviceW, isYeGame, uiScale } = GlobalConfig;
  return isYeGame ? Math.min(nearest, DeviceW / uiScale / fightWidth) : nearestPortrait;
}

/** How much nearer the camera comes to something great. */
export const leaningScale = 1.05;
const leaningShare = 0.25;

/**
 * Where the camera leans to for something that happens at `x`: hardly to the side, so that nobody leaves the picture.
 */
export const leaningX = (x: number): number => mapCenterPos[0] + (x - mapCenterPos[0]) * leaningShare;

/** What of the ground can be seen. In the wide layout it covers the window. */
export function mapSize(): { width: number; height: number } {
  const { DeviceW, DesignDeviceW, isYeGame } = GlobalConfig;
  if (!isYeGame) return { width: DesignDeviceW, height: 1760 };
  return { width: Math.floor(DeviceW), height: Math.floor((1080 * DeviceW) / 1542) };
}
