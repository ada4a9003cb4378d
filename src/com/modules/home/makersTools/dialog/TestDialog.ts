import { EventType } from '#engine/core/EventType';
import { engine } from '#engine/Engine';
import type { TextInput } from '#engine/ui/TextInput';
import { TestPanelUI } from '#res/cmd/TestPanelUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { loadShows } from '#ui/loadShows';
import type { Show3D } from '#ui/model3d/Show3D';
import { quietGame } from '../quietGame.ts';
import { CmdTabItem } from '../view/CmdTabItem.ts';

const firstModel = 'res/3d/models/Conventional/general.lh';
const stageSize = [620, 580] as const;
const lookDown = -14;
/** The usual size of a model, which leaves room for the words above it. */
const usualSize = 1.8;
/** The height of the stage for which the sizes are meant. */
const usualHeight = 1280;

/** Shows a 3D model by its address: it can be turned, brought nearer, and told to do whatever it can. */
export class TestDialog extends TestPanelUI {
  private model: Show3D | null = null;
  private actions!: UIList<CmdTabItem>;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.actions = UIList.SetUIList(this, this.actionBox, CmdTabItem, this.play, false);
    this.actions.SetSpace(12, 8);
    this.urlTxt.text = firstModel;
    this.sizeTxt.text = String(usualSize);
    for (const input of [this.alphaTxt, this.speedTxt]) input.text = '1';
  }

  protected override addClick(): void {
    this.addOnClick(this, this.showBtn, this.showModel);
    for (const input of [this.sizeTxt, this.alphaTxt, this.speedTxt])
      input.on(EventType.INPUT, this, this.applySettings);
    this.grayCheck.on(EventType.CHANGE, this, this.applySettings);
  }

  override async onOpen(): Promise<void> {
    quietGame(this.name, true);
    const shows = await loadShows();
    if (!shows || this.destroyed) return;
    this.model = new shows.Show3D(this.modelBox, 0, 0, ...stageSize, true, lookDown, 0, false, true);
    this.model.actor.needshadow = true;
    this.model.on(EventType.COMPLETE, this, this.listActions);
    this.applySettings();
    this.showModel();
  }

  private showModel(): void {
    this.hintTxt.text = '';
    this.model?.updateShow(this.urlTxt.text.trim());
  }

  private listActions(): void {
    const { actions, actor } = this.model!.actor;
    this.actions.array = actions;
    this.hintTxt.text = actor ? '拖动旋转，滚轮或双指缩放' : '没有这个模型';
  }

  private play({ data: action }: UIListItemData<string>): void {
    this.model?.play(action);
  }

  private applySettings(): void {
    const { model: show } = this;
    if (!show) return;
    // The model's world is always as high as the window.
    show.scaleActor((numberIn(this.sizeTxt, usualSize) * usualHeight) / engine.stage.height);
    show.apha = Math.min(1, numberIn(this.alphaTxt, 1));
    show.actor.speed = numberIn(this.speedTxt, 1);
    show.gray = this.grayCheck.selected;
  }

  protected override onClose(): void {
    quietGame(this.name, false);
  }
}

/** The number in a field. Until one is written out, the usual one holds. */
function numberIn({ text }: TextInput, usual: number): number {
  const value = Number.parseFloat(text);
  return Number.isNaN(value) ? usual : value;
}
