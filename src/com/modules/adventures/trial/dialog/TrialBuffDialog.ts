/*
 * Offers the bonuses of the current state as cards and asks the server for the one that is tapped.
 * The purchase shows only when ShowBuffEffect is called with the star price: it sends a comet from
 * the bought card to the goal box, and the dialog closes after the glow there. One flag, set when
 * the flight starts, keeps taps, new states and the closing step from interfering with it.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { p_kv3 } from '#core/net/sharedRecords';
import { Tween } from '#engine/core/Tween';
import { middleOf } from '#engine/display/middleOf';
import { Sprite } from '#engine/display/Sprite';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { TrialBuffDialogUI } from '#res/trial/TrialBuffDialogUI';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { TrialDataCenter } from '../TrialDataCenter.ts';
import { TrialBuffItem } from '../view/TrialBuffItem.ts';

const flightMs = 300;
const glowMs = 300;

/** Sells one of three bonuses for stars. The bought one flies to the tower's list of bonuses. */
export class TrialBuffDialog extends TrialBuffDialogUI {
  private cards!: UIList<TrialBuffItem>;
  private offers!: readonly p_kv3[];
  private isPlaying = false;

  protected override initData(): void {
    super.initData();
    const { info } = TrialDataCenter.instance;
    // Sorts a copy by star price, since sort works in place and would reorder the shared state.
    // The copy also keeps the cards findable for the flight once a new state has emptied the list.
    this.offers = [...(info?.floor_attr ?? [])].sort((a, b) => a.key - b.key);
  }

  protected override initUI(): void {
    GuideMgr.ins.hideWhileOpen(this);
    this.cards = UIList.SetUIList(this, this.listBox, TrialBuffItem, this.buy, false);
    this.cards.isBoxCenter = true;
    this.cards.SetSpace(5, 0);
  }

  /** Also closes when a state tells that a bonus is bought, as the answer may be lost with the line. */
  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_TRIAL_INFO, this, () => {
      // During the flight an empty list is no reason to close, as land does that after the glow.
      // Without any state the comparison fails and the dialog stays.
      if (!this.isPlaying && TrialDataCenter.instance.info?.floor_attr.length === 0) this.close();
    });
  }

  override onOpen(): void {
    this.ownTxt.text = `点击购买所需要的属性（可用 ${TrialDataCenter.instance.info?.remain_star ?? 0}`;
    this.cards.array = this.offers;
  }

  private buy({ data: offer, index }: UIListItemData<p_kv3>): void {
    this.cards.SetIndex(-1);
    GameSoundManager.instance.musicIdPlay(MusicUtil.TRIAL_BUFF_SELECT);
    this.cards.GetItem(index)?.glow();
    if (!this.isPlaying) TrialDataCenter.instance.m_climb_tower_attr_tos(offer.key);
  }

  ShowBuffEffect(star: number): void {
    const card = this.cards.GetItem(this.offers.findIndex(({ key }) => key === star));
    if (!card || this.isPlaying) return;
    // Stays set until the dialog is gone, so a second call can't start another comet and onClose
    // doesn't ask for the state.
    this.isPlaying = true;
    // Makes the tower hold back its bonus text for 600 ms, the 300 of the flight plus the 300 of
    // the glow.
    TrialDataCenter.instance.isShowBuffEffect = true;
    const from = this.globalToLocal(middleOf(card));
    const { x, y } = this.goalBox;
    const comet = this.addChild(new Sprite());
    comet.pos(from.x, from.y);
    // Turns the comet towards its goal, in degrees: a goal 100 further in both x and y gives 45.
    comet.rotation = (Math.atan2(y - from.y, x - from.x) * 180) / Math.PI;
    this.ShowEffect('trial_bufffeixing', comet, true);
    Tween.to(comet, { x, y }, flightMs, { onComplete: () => this.land(comet) });
  }

  private land(comet: Sprite): void {
    comet.destroy();
    this.ShowEffect('trial_buffguangdian', this.goalBox);
    this.timer.once(glowMs, this, () => this.close());
  }

  protected override onClose(): void {
    this.dispatchEvent(ModuleCommand.OPEN_MISSION_SHOP_TIP_REQUEST_SYSTEM, PanelEventConstants.TRIAL);
    PopUpWindows.clearPopUpWindows();
    // The player can't climb on before he has chosen a bonus: a new state makes the tower offer them again.
    if (!this.isPlaying) TrialDataCenter.instance.m_climb_tower_info_tos();
  }
}
