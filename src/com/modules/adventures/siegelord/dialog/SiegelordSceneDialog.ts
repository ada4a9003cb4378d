import { ModuleCommand } from '#core/constants/ModuleCommand';
import { StringUtil } from '#core/util/StringUtil';
import { entryOf } from '#engine/core/entryOf';
import { engine } from '#engine/Engine';
import { SiegelordSceneDialogUI } from '#res/siegelord/SiegelordSceneDialogUI';
import type { AlertDialog } from '#ui/dialogs/AlertDialog';
import { DialogLoadingProgress } from '#ui/dialogs/DialogLoadingProgress';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { SiegelordCityCfgVo } from '../SiegelordCityCfgVo.ts';
import { SiegelordMgr, type Troop } from '../SiegelordMgr.ts';
import { MarchDrag } from '../view/MarchDrag.ts';
import { landsOf, SiegelordCityItem } from '../view/SiegelordCityItem.ts';
import { SiegelordHeroItem } from '../view/SiegelordHeroItem.ts';

/** The game moves on by no more than this in one frame, so that it stands still while the browser's tab is hidden. */
const longestFrameMs = 100;

/** One level of the siege game: the player drags from his cities to others, and the enemy answers. */
export class SiegelordSceneDialog extends SiegelordSceneDialogUI {
  private level!: number;
  private game!: SiegelordMgr;
  private cities: readonly SiegelordCityItem[] = [];
  private drag!: MarchDrag;
  private figures: Map<Troop, SiegelordHeroItem> = new Map();
  /** The question whether the player wants to leave. The game goes on behind it. */
  private question: AlertDialog | null = null;

  protected override initData(level: number): void {
    this.isFullScreen = this.isTopDialog = true;
    this.level = level;
    this.game = new SiegelordMgr(level);
    this.resName = this.game.cities.flatMap(landsOf);
  }

  protected override initUI(): void {
    this.levelLabel.text = `第${StringUtil.numberToCN(this.level)}关`;
    this.cities = this.game.cities.map((city) => this.container.addChild(new SiegelordCityItem(city)));
    this.drag = new MarchDrag(this.container, this.cities, (from, to) => this.march(from, to));
    this.timer.frameLoop(1, this, this.tick);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.closeBtn, () => {
      // The game is over, but its result hasn't opened yet: nothing can be lost any more.
      if (this.game.result !== 0) this.showResult();
      else this.question = TipsUtil.showDialog(this, '现在返回将重置本关进度。', '提示', this.close);
    });
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.RESET_SIEGELORD_CITY_DATA, this, this.retryGame);
  }

  private retryGame(): void {
    this.game = new SiegelordMgr(this.level);
    for (const [index, city] of this.game.cities.entries()) this.cities[index].city = city;
    this.Refresh();
  }

  private march(from: SiegelordCityCfgVo, to: SiegelordCityCfgVo): void {
    this.hintBox.visible = false;
    this.game.playerMove(from, to);
    this.Refresh();
  }

  private tick(): void {
    if (this.game.result !== 0) return;
    // While the line is cut, the player can't tap: the enemy waits, too.
    if (DialogLoadingProgress.instance.covers(this)) return;
    this.game.update(Math.min(engine.clock.delta, longestFrameMs) / 1000);
    this.Refresh();
    if (this.game.result !== 0) this.showResult();
  }

  private showResult(): void {
    this.question?.close();
    this.dispatchEvent(ModuleCommand.OPEN_SIEGELORD_RESULT_DIALOG, { type: this.game.result, gameLevel: this.level });
  }

  protected override Refresh(): void {
    for (const item of this.cities) item.show(this.drag.isAimedAt(item));
    const { troops } = this.game;
    for (const troop of troops) this.figureOf(troop).show(troop);
    for (const [troop, figure] of this.figures) {
      if (troops.includes(troop)) continue;
      figure.destroy();
      this.figures.delete(troop);
    }
  }

  private figureOf(troop: Troop): SiegelordHeroItem {
    return entryOf(this.figures, troop, () => this.container.addChild(new SiegelordHeroItem(troop)));
  }
}
