/*
 * Lists the sound names from a text file and plays the one that is tapped. The chosen format is
 * not kept here but set in the shared sound manager, so it also decides which file the next tap
 * plays. The list fills only once the file has loaded.
 */
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { Handler } from '#engine/core/Handler';
import { LoadType, loader } from '#engine/io/Loader';
import { CmdSoundTestDialogUI } from '#res/cmd/CmdSoundTestDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CmdTabItem } from '../view/CmdTabItem.ts';

/**
 * The order must be that of the radio buttons, whose index picks from here.
 */
const formats = ['ogg', 'wav', 'mp3'];

/** Plays any sound, in any format that devices may know. The format stays chosen for the whole game. */
export class CmdSoundTestDialog extends CmdSoundTestDialogUI {
  private sounds!: UIList<CmdTabItem>;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    const { instance: sounds } = GameSoundManager;
    // The manager's own URL ends in the format in use; if none matches, -1 selects no button.
    this.rdg.selectedIndex = formats.findIndex((format) => sounds.getSoundUrl('').endsWith(format));
    this.sounds = UIList.SetUIList(this, this.itemList, CmdTabItem, this.play, false);
    this.sounds.SetSpace(8, 8);
    const onLoaded = Handler.create(this, this.showNames);
    loader.load('res/_resConfigs/_sound_name_list.csv', onLoaded, null, LoadType.TEXT);
  }

  protected override addClick(): void {
    this.rdg.on(EventType.CHANGE, this, this.chooseFormat);
  }

  private chooseFormat(): void {
    const format = formats[this.rdg.selectedIndex];
    // Index 1, for example, gives the folder sounds_wav/ and the suffix .wav.
    GameSoundManager.instance.setSoundBaseDirAndSuffix(`${UrlConfig.BASE_RES_URL}sounds_${format}/`, `.${format}`);
  }

  private showNames(list: string | null): void {
    // Loading may end after the dialog is gone.
    if (this.destroyed) return;
    // A null list gives no names; trimming also removes the \r of Windows line ends.
    const names = (list ?? '').split('\n').map((line) => line.trim());
    this.sounds.array = names.filter(Boolean);
  }

  private play({ data: name }: UIListItemData<string>): void {
    const { instance: sounds } = GameSoundManager;
    TipsUtil.showTips(sounds.getSoundUrl(name));
    // Silences the sound before, so that quick taps don't overlap.
    sounds.stopAllEffect();
    sounds.playEffect(name);
  }
}
