/*
 * Shows one first-pass team at a time and steps through the known ones with two arrows. The state
 * is the id of the shown boss, not an index: each step looks up its place in the sorted list,
 * moves by one and stores the id it lands on. The teams come from CrossTeamDataCenter, and nothing
 * is drawn while it knows none.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DateUtil } from '#core/util/DateUtil';
import { HeroHeadItem } from '#modules/heroes/hero/HeroHeadItem';
import { CrossFirstPassUI } from '#res/crossTeam/CrossFirstPassUI';
import { UIList } from '#ui/lists/UIList';
import { CrossTeamDataCenter } from '../CrossTeamDataCenter.ts';
import type { p_fb_team_lineup } from '../crossTeamMessages.ts';
import { membersOf } from '../TroopMember.ts';

/**
 * Fills the grid of 3 by 2 set up in initUI.
 */
const heroesShown = 6;

/** The first teams of the server to beat the bosses, with their heroes. */
export class CrossFirstPassDialog extends CrossFirstPassUI {
  private heroes!: readonly UIList<HeroHeadItem>[];
  /** The boss whose first conquerors are shown. */
  private bossId!: number;

  protected override initUI(): void {
    this.heroes = [this.heroBox1, this.heroBox2, this.heroBox3].map((box) => {
      const list = UIList.SetUIList(this, box, HeroHeadItem);
      list.SetRepeat(3, 2);
      list.SetSpace(10, 10);
      list.parameter = { itemClickEvent: ModuleCommand.OPEN_ROLE_OTHER_HERO_INFO_DIALOG };
      return list;
    });
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnLeft, () => this.showTeam(this.position - 1));
    this.addOnClick(this, this.btnRight, () => this.showTeam(this.position + 1));
  }

  override onOpen(bossId: number): void {
    this.bossId = bossId;
    this.Refresh();
  }

  /**
   * Entries that are null have no team to show and are left out. Spreading the values makes a new
   * array, so sorting by boss id leaves the data centre's own order alone.
   */
  private get teams(): p_fb_team_lineup[] {
    const known = [...(CrossTeamDataCenter.instance.firstpassinfo?.values() ?? [])];
    return known.filter((team) => team !== null).sort((a, b) => a.fb_id - b.fb_id);
  }

  /**
   * Where the boss's team stands in the list. Looked up each time, as teams of other bosses may have come before it.
   */
  private get position(): number {
    const place = this.teams.findIndex(({ fb_id }) => fb_id === this.bossId);
    return Math.max(0, place);
  }

  protected override Refresh(): void {
    this.showTeam(this.position);
  }

  private showTeam(position: number): void {
    const { teams } = this;
    const team = teams[position];
    // An arrow tapped at either end asks for -1 or teams.length; both find no team, and the screen
    // stays as it is.
    if (!team) return;
    this.bossId = team.fb_id;
    this.btnLeft.gray = position === 0;
    this.btnRight.gray = position === teams.length - 1;
    this.nameTxt.text = ConfigManager.cfg_team_bossCache.get(team.fb_id)?.name ?? '';
    this.timeTxt.text = `首通时间：${DateUtil.GetYMDHNS(team.pass_time * 1000)}`;
    for (const [place, member] of membersOf(team).entries()) {
      [this.member1, this.member2, this.member3][place].show(member);
      const heroes = member?.hero_list ?? [];
      // Four known heroes give four heads and two null cells. An empty place gets an empty list,
      // which also clears the heroes of the team shown before.
      this.heroes[place].array = member ? Array.from({ length: heroesShown }, (_, index) => heroes[index] ?? null) : [];
    }
  }
}
