import type { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';

export type TacticRow = ConfigManager.cfg_prefix_skill;

/** A tactic: points make it stronger. */
export class CheerPrefixSkillVo {
  readonly skillId: number;
  /** Its page. */
  readonly type: number;
  /** The tactic on the same page that must have reached a level before; 0 for none. */
  readonly needSkillid: number;
  readonly needLv: number;
  lv = 0;
  /** The row within its column, from below. */
  order = 1;
  /** It has opened or closed since the player last saw it. */
  showEffect = false;
  private readonly rows: readonly TacticRow[];
  private open: boolean | null = null;

  /** The rows are those of its levels, from 0 on. */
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

  /** What the player knew from the beginning is no news. */
  setOpen(value: boolean, isNews: boolean): void {
    if (isNews && this.open !== null && this.open !== value) this.showEffect = true;
    this.open = value;
  }

  /** Whether so many points are enough for the next level. */
  canRise(points: number): boolean {
    const { cost_points: cost } = this.cfg;
    return this.isOpen && !this.isMax && cost > 0 && points >= cost;
  }

  /** As it would be at another level. */
  at(level: number): CheerPrefixSkillVo {
    return Object.assign(new CheerPrefixSkillVo(this.rows), { lv: level, open: this.open });
  }
}
