import type { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';

export type TacticRow = ConfigManager.cfg_prefix_skill;

/** A tactic, whose level the player raises with points. */
export class CheerPrefixSkillVo {
  readonly skillId: number;
  /** The page that the tactic is on. */
  readonly type: number;
  /** The tactic on the same page that must have reached a level before; 0 for none. */
  readonly needSkillid: number;
  readonly needLv: number;
  lv = 0;
  /** The row of the tactic within its column, counted from below. */
  order = 1;
  /** Whether the tactic has opened or closed since the player last saw it. */
  showEffect = false;
  private readonly rows: readonly TacticRow[];
  private open: boolean | null = null;

  /** `rows` are those of the tactic's levels, from 0 on. */
  constructor(rows: readonly TacticRow[]) {
    const [first] = rows;
    const [needSkillid = 0, needLv = 0] = numberList(first.open_limit);
    this.rows = rows;
    this.skillId = first.skill_id;
    this.type = first.skill_type;
    this.needSkillid = needSkillid;
    this.needLv = needLv;
  }

  get max(): number {
    return this.rows.length - 1;
  }

  get isMax(): boolean {
    return this.lv >= this.max;
  }

  get cfg(): TacticRow {
    return this.rows[Math.min(this.lv, this.max)];
  }

  get nextcfg(): TacticRow | undefined {
    return this.rows[this.lv + 1];
  }

  /** 0 for the root of its page, else its column. */
  get position(): number {
    return this.cfg.position;
  }

  get isOpen(): boolean {
    return this.open ?? false;
  }

  /**
   * Opens or closes the tactic. `isNews` is false for what the server tells first after the login: only later changes
   * are shown to the player.
   */
  setOpen(value: boolean, isNews: boolean): void {
    if (isNews && this.open !== null && this.open !== value) this.showEffect = true;
    this.open = value;
  }

  /** Whether so many points are enough for the next level. */
  canRise(points: number): boolean {
    const { cost_points: cost } = this.cfg;
    return this.isOpen && !this.isMax && cost > 0 && points >= cost;
  }

  /** A copy of the tactic at another level. */
  at(level: number): CheerPrefixSkillVo {
    return Object.assign(new CheerPrefixSkillVo(this.rows), { lv: level, open: this.open });
  }
}
