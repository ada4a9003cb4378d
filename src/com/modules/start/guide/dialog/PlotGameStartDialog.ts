import { preloadFighter } from '#battle/preloadFight';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import type { Handler } from '#engine/core/Handler';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { PlotGameStartDialogUI } from '#res/plot/PlotGameStartDialogUI';
import { EffectUtil } from '#ui/animation/EffectUtil';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { UIUtil } from '#ui/UIUtil';
import { LoadingDataCenter } from '../../loading/LoadingDataCenter.ts';
import { GuideConst } from '../GuideConst.ts';
import { GuideMgr } from '../GuideMgr.ts';
import { sway } from '../sway.ts';

/** The two parts of the opening story: its fight lies between them. */
export const StoryPart = { Opening: 1, Closing: 2 } as const;
export type StoryPart = (typeof StoryPart)[keyof typeof StoryPart];

interface Story {
  part: StoryPart;
  onClose: Handler | null;
}

/** How far new players have got, as the server counts them. */
const Reached = { Opening: 11, Fight: 12, Closing: 14 } as const;
const storyFight = 999;

/** What moves in the picture, from far to near: where on it, and how large. */
const scenery: readonly (readonly [effect: string, x: number, y: number, size: number])[] = [
  ['story_smoke', 116, 846, 1.9],
  ['story_smoke', 606, 882, 1.6],
  ['story_fire', 60, 1062, 1],
  ['story_fire', 168, 1062, 1],
  ['story_fire', 552, 1062, 1],
  ['story_fire', 660, 1062, 1],
  ['story_arrows', 360, 1090, 2],
];

const lineMs = 1500;
const fadeMs = 1000;
const closingDelayMs = 500;

/** Tells the opening story line by line. The first part leads into its fight, the second one to the role's name. */
export class PlotGameStartDialog extends PlotGameStartDialogUI {
  private story!: Story;
  private lines: readonly Sprite[] = [];
  private told = 0;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('plot', 'bg.jpg');
    this.resName = [UrlConfig.PLOT_RES, this.panelBgURL];
    this.zOrder = LayerManager.STAGE_ZORDE_TOPEST - 1;
  }

  /** Keeps the guide waiting for the story, also while that still loads. */
  override open(closeOther?: boolean, story?: Story): void {
    GuideMgr.ins.setHideGuideUI(true, this.name);
    LoadingDataCenter.instance.isStoryLoading = true;
    super.open(closeOther, story);
  }

  /** Never waits for its turn: the loading screen ends when the story is there. */
  protected override get hasToWait(): boolean {
    return false;
  }

  protected override initUI(): void {
    if (GlobalConfig.isYeGame) this.coverSides();
    for (const [name, x, y, size] of scenery) {
      EffectUtil.ShowEffect(name, this.bgimg, true, x, y, undefined, `${name}${x}`).scale(size);
    }
    sway(this.skip, { alpha: 0.3 }, 1000);
  }

  /** Covers the sides of wide windows, too: nobody has seen yet what lies below the story. */
  private coverSides(): void {
    const { maskImg } = this;
    maskImg.on(EventType.LOADED, this, () => GlobalConfig.centerBackGroundImageForDialog(this, maskImg));
    maskImg.skin = UrlConfig.webUrlChange(this.panelBgURL);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.CLOSE_LOADING_DIALOG, this, this.beginOpening);
    this.addEventListener(ModuleCommand.LOADING_COMPLETE, this, () => this.close());
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.onTap);
  }

  /** Plays nothing, as the music comes with the words. */
  override playUIMusic(): void {}

  override onOpen(story: Story): void {
    this.story = story;
    LoadingDataCenter.instance.isStoryLoading = false;
    const { part } = story;
    GlobalConfig.plotType = part;
    this.startBox.visible = part === StoryPart.Opening;
    this.endBox.visible = part === StoryPart.Closing;
    this.lines = (part === StoryPart.Opening ? this.startBox : this.endBox).children;
    for (const line of this.lines) line.alpha = 0;
    if (part === StoryPart.Closing) this.timer.once(closingDelayMs, this, this.begin);
    else if (!UIUtil.checkIsDialogOpened('LoadingDialog')) this.begin();
  }

  /** Begins the first part, over which the loading screen has lain until now. */
  private beginOpening(): void {
    if (this.story.part === StoryPart.Opening) this.begin();
  }

  private begin(): void {
    const isOpening = this.story.part === StoryPart.Opening;
    // The fight has no other result than these words.
    if (!isOpening) GameSoundManager.instance.musicIdPlay(MusicUtil.FIGHT_SUCC);
    super.playUIMusic();
    if (isOpening) this.preloadFight();
    this.report(isOpening ? Reached.Opening : Reached.Closing);
    this.tellLine();
    this.timer.loop(lineMs, this, this.tellLine);
  }

  /** Loads the fight, which follows at a tap: otherwise it would begin in the dark and without its armies. */
  private preloadFight(): void {
    this.dispatchEvent(ModuleCommand.FIGHT_START_LOADING, GuideConst.startPlotPlace);
    const { own, foes } = GuideConst.startPlotFighters;
    for (const hero of [...own, ...foes]) preloadFighter(Number(ConfigManager.cfg_hero_baseCache.get(hero)?.skin));
  }

  private report(reached: number): void {
    this.dispatchEvent(ModuleCommand.REQUEST_LOGIN_CLIENT_CLICK_TOS, reached);
  }

  // ---- line by line ----

  private tellLine(): void {
    const line = this.lines[this.told++];
    if (line) Tween.to(line, { alpha: 1 }, fadeMs);
    else this.tellAll();
  }

  private tellAll(): void {
    this.timer.clear(this, this.tellLine);
    this.told = this.lines.length + 1;
    for (const line of this.lines) {
      Tween.clearAll(line);
      line.alpha = 1;
    }
    this.skip.skin = 'plot/juxu.png';
  }

  /** In windows of other shapes there is room beside the story. A tap there is one on it: nothing else leads on. */
  override tappedBeside(): void {
    this.onTap();
  }

  private onTap(): void {
    if (this.told <= this.lines.length) this.tellAll();
    else this.goOn();
  }

  /**
   * Leads into the fight or to the last words. The story closes first: a fight that the server refuses must not leave
   * it over the game.
   */
  private goOn(): void {
    const { part } = this.story;
    this.close();
    if (part === StoryPart.Closing) {
      this.tellLastWords();
      return;
    }
    this.report(Reached.Fight);
    hooks.startFight(GameConst.MATCH_TYPE_NEW_STORY, storyFight, { isLineUp: false });
  }

  /**
   * Tells the last words. They are a guide, after which the role is named. Where none may run, its end comes at once.
   */
  private tellLastWords(): void {
    const { startPlotEndId } = GuideConst;
    if (GuideMgr.ins.setGranchGuideId(startPlotEndId)) return;
    this.dispatchEvent(ModuleCommand.GUIDE_SKIP, [startPlotEndId]);
    this.dispatchEvent(ModuleCommand.GUIDE_END_ID, startPlotEndId);
  }

  protected override onClose(): void {
    GlobalConfig.plotType = 0;
    // The screen below has kept silent until now.
    BaseDialog.getTopShowDialog()?.playUIMusic();
    GuideMgr.ins.setHideGuideUI(false, this.name);
    this.story?.onClose?.run();
  }
}
