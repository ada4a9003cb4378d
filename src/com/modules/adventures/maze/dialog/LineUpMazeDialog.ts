import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero } from '#core/net/sharedRecords';
import { LineUpDialog } from '#modules/heroes/lineUp/LineUpDialog';
import type { LineUpHeroSelectView } from '#modules/heroes/lineUp/LineUpHeroSelectView';
import type { Foes } from '#modules/start/guide/standingAdvice';
import type { Savable } from '#ui/dialogs/unsaved';
import { MazeDataCenter } from '../MazeDataCenter.ts';
import { LineUpMazeHeroSelectView } from '../view/LineUpMazeHeroSelectView.ts';

/** Arranges heroes for a fight in the maze, where wounds stay. */
export class LineUpMazeDialog extends LineUpDialog {
  protected override addEvent(): void {
    super.addEvent();
    this.addEventListener(ModuleCommand.UPDATE_MAZE_HERO_INFO, this, this.onHealth);
  }

  /** Dead heroes leave their places empty. */
  protected override get startingLineUp(): readonly number[] {
    return MazeDataCenter.instance.lineUp.map((heroId) => (MazeDataCenter.instance.isDead(heroId) ? 0 : heroId));
  }

  protected override get foes(): Foes | undefined {
    return MazeDataCenter.instance.foes;
  }

  protected override createHeroSelect(): LineUpHeroSelectView {
    return new LineUpMazeHeroSelectView(this.draft);
  }

  protected override findHero(heroId: number): p_hero | null {
    return MazeDataCenter.instance.findHero(heroId);
  }

  /** A line-up for a single fight isn't saved, so the player isn't asked about it when he leaves. */
  override get change(): Savable | null {
    return this.task.callback ? null : super.change;
  }

  private onHealth(): void {
    const { heroIds } = this.draft;
    this.draft.set(heroIds.map((heroId) => (MazeDataCenter.instance.isDead(heroId) ? 0 : heroId)));
  }
}
