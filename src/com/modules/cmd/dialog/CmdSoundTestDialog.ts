/*
 * Loads a text file of sound names, one to a line, and lists them as cells. A tap on a cell shows
 * the sound's address as a tip and plays it.
 */
import { Handler } from '#engine/core/Handler';
import { LoadType, loader } from '#engine/io/Loader';
import { CmdSoundTestDialogUI } from '#res/cmd/CmdSoundTestDialogUI';
import { GameSoundManager } from '#ui/GameSoundManager';
import { TipsUtil } from '#ui/TipsUtil';
import { UIList } from '#ui/UIList';
import type { UIListItemData } from '#ui/UIListItemData';
import { CmdTabItem } from '../view/CmdTabItem.ts';

/** Plays any sound. */
export class CmdSoundTestDialog extends CmdSoundTestDialogUI {
  private sounds!: UIList<CmdTabItem>;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.sounds = UIList.SetUIList(this, this.itemList, CmdTabItem, this.play, false);
    this.sounds.SetRepeat(4);
    this.sounds.SetSpace(8, 8);
    const onLoaded = Handler.create(this, this.showNames);
    loader.load('res/_resConfigs/_sound_name_list.csv', onLoaded, null, LoadType.TEXT);
  }

  private showNames(list: string | null): void {
    // The file may arrive after the dialog is closed, when the list must not be touched.
    if (this.destroyed) return;
    // trim also takes off the carriage return of Windows line ends. A null list becomes one empty
    // name, which the filter below drops.
    const names = (list ?? '').split('\n').map((line) => line.trim());
    this.sounds.array = names.filter(Boolean);
  }

  private play({ data: name }: UIListItemData<string>): void {
    const { instance: sounds } = GameSoundManager;
    TipsUtil.showTips(sounds.getSoundUrl(name));
    // Ends the effects still running, so the chosen one is heard by itself.
    sounds.stopAllEffect();
    sounds.playEffect(name);
  }
}
