import { MiscConst } from '#core/constants/MiscConst';
import { AutoPass } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { type Player, perPlayer } from '../../server/World.ts';
import { awayFrom } from '../heroes/tavern.ts';
import { stageOf } from '../stages.ts';
import { now } from '../time.ts';
import { stillAway } from './chapterOne.ts';
import { chapterOf, lastPass, passesPerChapter } from './chapters.ts';
import { lastWithoutPlayer } from './passMissions.ts';

/** Automatic pushing: since when the heroes fight on by themselves, and up to which pass. */
interface Push {
  readonly since: number;
  readonly to: number;
  /** When the player has ended it. What it has won still waits for him. */
  until?: number;
}

/** How far the player has come, by his own fights and by automatic pushing. */
export const campaignOf = perPlayer((player) => ({
  pass: stageOf(player).passes,
  /** The chapter that is open. At its end, the player has to open the next one. */
  chapter: chapterOf(stageOf(player).passes + 1),
  push: null as Push | null,
}));

awayFrom.current = (player) => stillAway(campaignOf(player).pass);

/** Whether the player has won a chapter, and hasn't opened the next one yet. */
export function isAtChapterEnd(player: Player): boolean {
  const { pass, chapter } = campaignOf(player);
  return chapterOf(pass + 1) > chapter;
}

/**
 * The pass where the heroes are while they are idle: the next one, or the last won one if the next chapter isn't open.
 */
export const idlePassOf = (player: Player) =>
  Math.min(lastPass, campaignOf(player).pass + Number(!isAtChapterEnd(player)));

/** The pass at which automatic pushing ends, or would end if it began now: before the next one that needs the player. */
export function autoEndOf(player: Player): number {
  const { pass, chapter, push } = campaignOf(player);
  return push?.to ?? Math.min(lastPass, chapter * passesPerChapter, lastWithoutPlayer(pass));
}

/** How many passes automatic pushing has won so far. */
export function wonByPushing(player: Player): number {
  const { pass, push } = campaignOf(player);
  if (!push) return 0;
  const seconds = (push.until ?? now()) - push.since;
  return Math.min(push.to - pass, Math.floor(seconds / MiscConst.main_auto_pass_loop_interval));
}

/** The state of pushing in the client's messages. */
export function pushingOf(player: Player): { auto_pass_status: number; auto_start_time: number } {
  const { push } = campaignOf(player);
  if (!push) return { auto_pass_status: AutoPass.Off, auto_start_time: 0 };
  const isRunning = push.until === undefined;
  return isRunning
    ? { auto_pass_status: AutoPass.Running, auto_start_time: push.since }
    : { auto_pass_status: AutoPass.Ended, auto_start_time: 0 };
}
