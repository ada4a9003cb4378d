import { ConfigManager } from '#core/config/ConfigManager';
import { placeCount } from '#core/constants/lineUpPlaces';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { UrlConfig } from '#core/UrlConfig';

/** Beside the four nations, heroes of three special grades, which count for whichever nation has most heroes. */
const lastNation = 4;
export const Grade = { Immortal: 5, Demon: 6, God: 7 } as const;

/** What special grades give beside the gains of nations. */
const gradeBuffs = { immortalOrDemon: 7, god: 8 };

/** What a line-up gains by heroes of one nation. The server decides it; here it is only shown. */
export class LineUpBuffUtil {
  /** The nations of the heroes that stand in a line-up of type ids. */
  static getNationList(typeIds: readonly number[]): number[] {
    return typeIds.flatMap((typeId) => ConfigManager.cfg_hero_baseCache.get(typeId)?.nation ?? []);
  }

  /** The id of the gain that a line-up has by its nations; 0 for none. */
  static getLineUpBuffID(typeIds: readonly number[]): number {
    return LineUpBuffUtil.getLineUpBuffByNationList(LineUpBuffUtil.getNationList(typeIds));
  }

  /**
   * The ids mean: 1 three pairs, 2 three heroes of one nation, 3 three heroes of each of two nations, and from 4 on as
   * many heroes of one nation.
   */
  static getLineUpBuffByNationList(nations: readonly number[]): number {
    const countOf = (nation: number) => nations.filter((one) => one === nation).length;
    const counts = [1, 2, 3, lastNation].map(countOf).filter((count) => count > 0);
    const immortals = countOf(Grade.Immortal);
    const demons = countOf(Grade.Demon);
    const gods = countOf(Grade.God);
    const isFull = nations.length === placeCount;
    // Special grades join the largest nation. Where there is none, immortals and demons are two nations themselves.
    const hasNations = counts.length > 0;
    const together = hasNations ? Math.max(...counts) + immortals + demons + gods : Math.max(immortals, demons) + gods;
    const areTwoNations = hasNations ? counts.length === 2 && isFull : isTie(immortals, demons);

    if (together > 3) return together;
    if (together === 3) return areTwoNations ? 3 : 2;
    return together === 2 && counts.length === 3 && isFull ? 1 : 0;
  }

  /** All gains of a line-up, also those of special grades. */
  static activeBuffsOf(typeIds: readonly number[]): number[] {
    const nations = LineUpBuffUtil.getNationList(typeIds);
    const buffs = [LineUpBuffUtil.getLineUpBuffByNationList(nations)];
    if (nations.includes(Grade.Immortal) || nations.includes(Grade.Demon)) buffs.push(gradeBuffs.immortalOrDemon);
    if (nations.includes(Grade.God)) buffs.push(gradeBuffs.god);
    return buffs.filter((id) => id > 0);
  }

  static getBuffIconUrl(buffId: number): string {
    return UrlConfig.getResUIUrl('line_up_buff', `${buffId}.png`);
  }

  /** Explains all gains, and shows which of them a line-up has. */
  static showBuffDialog(typeIds: readonly number[]): void {
    // Wrapped, as the bus spreads lists.
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_LINE_UP_BUFF_DIALOG, [typeIds]);
  }
}

const isTie = (immortals: number, demons: number) => immortals > 0 && immortals === demons;
