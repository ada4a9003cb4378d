/*
 * Connects server messages, interface events and dialogs of the legion weapons. Each answer from
 * the server is first stored in FamilySymbolDataCenter and then announced by an event, so
 * listeners find the new state when they look. Requests go out through the data center too, and a
 * weapon changes here only when an answer brings its new record. Compositions and rolls have a
 * preview or proposal that is kept apart from the weapons themselves.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { lateDialogs } from '#core/lateDialogs';
import { doings } from '#core/net/Doings';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { engine } from '#engine/Engine';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SocketCommand } from '#modules/SocketCommand';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { Composition, FamilySymbolDataCenter, ShiftOperation } from './FamilySymbolDataCenter.ts';
import type {
  m_bingfu_breed_toc,
  m_bingfu_compose_toc,
  m_bingfu_operate_toc,
  m_bingfu_shift_toc,
} from './familySymbolMessages.ts';

/**
 * The import runs on demand, so the dialogs' code needn't be loaded together with this controller.
 */
const {
  SymbolDialog,
  SymbolShiftDialog,
  SymbolGemSettingDialog,
  SymbolGemBagDialog,
  SymbolChanceDialog,
  SymbolComposeDialog,
  SymbolTalentDialog,
  SymbolStarUpDialog,
  SymbolGemComposeDialog,
  SymbolAttrTipsDialog,
} = lateDialogs(() => import('./dialogs.ts'));

const { KEY_BREED_STAR } = FamilySymbolDataCenter;

/**
 * Looked up at each use, because the instance belongs to a role; one kept in a constant could
 * outlive a change of role.
 */
const symbols = () => FamilySymbolDataCenter.instance;

/** Keeps the legion weapons as the server tells them, and opens their dialogs. */
export class FamilySymbolController extends BaseController {
  protected override initModuleListeners(): void {
    const event = ModuleCommand;
    // The legion's workshop makes the weapons that this screen shows.
    this.addEventListener(event.OPEN_FAMILY_SYMBOL_MAKE_DIALOG, this, () =>
      SystemAccess.gotoSystemPanelById(PanelEventConstants.SYMBOL),
    );
    this.registerDialog(SymbolDialog, event.OPEN_FAMILY_SYMBOL_DIALOG);
    this.registerDialog(SymbolChanceDialog, event.OPEN_FAMILY_SYMBOL_CHANCE_DIALOG);
    this.registerDialog(SymbolShiftDialog, event.OPEN_FAMILY_SYMBOL_SHIFT_DIALOG);
    this.registerDialog(SymbolGemSettingDialog, event.OPEN_FAMILY_SYMBOL_GEM_DIALOG);
    this.registerDialog(SymbolGemBagDialog, event.OPEN_FAMILY_SYMBOL_GEM_BAG_DIALOG);
    this.registerDialog(SymbolComposeDialog, event.OPEN_SYMBOL_COMPOSE_DIALOG);
    this.registerDialog(SymbolTalentDialog, event.OPEN_FAMILY_SYMBOL_TALENT_DIALOG);
    this.registerDialog(SymbolStarUpDialog, event.OPEN_FAMILY_SYMBOL_STAR_UP_DIALOG);
    this.registerDialog(SymbolGemComposeDialog, event.OPEN_FAMILY_SYMBOL_ONE_COMPOSE_DIALOG);
    this.registerDialog(SymbolAttrTipsDialog, event.OPEN_FAMILY_SYMBOL_ATTR_DIALOG);
    this.addEventListener(event.FIRST_MAP_ENTER, this, this.askForPreview);
    this.addEventListener(event.GOODS_UPDATE, this, (goods: GoodsVO) => {
      // Gems that come or go make the last preview stale. Other goods don't matter to it.
      if (goods.isStone) engine.later.add(this, this.askForPreview);
    });
    keepCounted(this, () => symbols().initRedPoint());
    this.addEventListener(event.REQUEST_SYMBOL_GEM_CHANGE, this, this.setGem);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.BINGFU_INFO, ({ equip_list }) => {
      // Rebuilds the whole map: a weapon that the server doesn't list stays there with its
      // configuration alone. The other answers update only weapons that this map already has.
      symbols().setInfoVo(equip_list);
      this.tellOfWeapons();
    });
    this.addSocketListener(SocketCommand.BINGFU_BREED, this.onGrown);
    this.addSocketListener(SocketCommand.BINGFU_OPERATE, this.onGems);
    this.addSocketListener(SocketCommand.BINGFU_COMPOSE, this.onComposed);
    this.addSocketListener(SocketCommand.BINGFU_SHIFT, this.onShift);
  }

  /** Asks the server what composing all gems would take and bring. */
  private askForPreview(): void {
    symbols().m_bingfu_compose_tos(Composition.Preview);
  }

  /**
   * Sets a gem into the chosen weapon. If another weapon holds a special gem of its sort, the player is asked whether
   * to take that one off.
   */
  private setGem(gem: GoodsVO): void {
    // Taken before the question is asked, so the gem goes into this weapon even if another one is
    // selected by the time the player agrees.
    const { selectKindId } = symbols();
    const set = () => symbols().setGems(selectKindId, [gem.oid]);
    // Null for ordinary gems. For a special one, say of sort 2, it finds another weapon that holds
    // sort 2; the chosen weapon itself is passed over.
    const held = symbols().onlyGem(gem);
    if (!held) {
      set();
      return;
    }
    const weapon = ColorUtil.GetQualityToColorHtml(held.weapon.cfg.name, 1);
    const name = ColorUtil.GetQualityToColorHtml(held.gem.name, held.gem.color);
    // Agreeing sends the same single request as the direct way; no separate one for taking off the
    // other gem is sent from here.
    TipsUtil.showDialog(this, `该灵石仅可镶嵌一颗，是否卸下${weapon}的${name}并镶嵌本灵石`, '提示', set);
  }

  private onGrown({ kind_id, up_type, equip_info }: m_bingfu_breed_toc): void {
    symbols().onUpdateInfoVo(equip_info);
    this.tellOfWeapons();
    GameSoundManager.instance.musicIdPlay(MusicUtil.FORGE);
    // Breeding and stage-ups end with the sound; only a star-up has a dialog to show.
    if (up_type !== KEY_BREED_STAR) return;
    PopUpWindows.showInTurn(ModuleCommand.OPEN_FAMILY_SYMBOL_STAR_UP_DIALOG, kind_id);
  }

  private onGems({ equip_info }: m_bingfu_operate_toc): void {
    symbols().onUpdateInfoVo(equip_info);
    GameSoundManager.instance.musicIdPlay(MusicUtil.FORGE_SELECT);
    this.tellOfWeapons();
  }

  private onComposed(answer: m_bingfu_compose_toc): void {
    // The same message answers real compositions and previews. A real one shows what it brought,
    // if anything, and must not reach setComposeInfo, or its rewards would be taken for the next
    // preview.
    if (answer.compose_type !== Composition.Preview) {
      if (answer.item_list.length > 0) TipsUtil.showRewardDialog(GoodsVO.GetPItemToVos(answer.item_list));
      return;
    }
    symbols().setComposeInfo(answer);
    this.tellOfWeapons();
  }

  /** A roll only proposes: the weapon changes when the player keeps something. */
  private onShift({ op_type, uid_list, equip_info }: m_bingfu_shift_toc): void {
    if (op_type === ShiftOperation.Roll) {
      // Only the kind is taken from `equip_info`; the weapon's record stays untouched until the
      // player has chosen.
      const roll = { uid_list, kind_id: equip_info.kind_id };
      // Kept before any event goes out, so the roll can be found through openRoll whether or not
      // the dialog opens now.
      symbols().keepRoll(roll, doings.isAnswer);
      // The player hasn't asked for it now: the weapon's page offers him the roll when he comes there.
      if (!doings.isAnswer) {
        this.tellOfWeapons();
        return;
      }
      TipsUtil.showTips('洗炼成功');
      this.dispatchEvent(ModuleCommand.OPEN_FAMILY_SYMBOL_SHIFT_DIALOG, roll);
      this.dispatchEvent(ModuleCommand.GET_SYMBOL_SHIFT, roll);
      return;
    }
    // The roll ends before the update is announced; otherwise a page that redraws on the event
    // could still offer values that are already settled.
    symbols().endRoll(equip_info.kind_id);
    symbols().onUpdateInfoVo(equip_info);
    this.dispatchEvent(ModuleCommand.CLOSE_FAMILY_SYMBOL_SHIFT_DIALOG);
    this.tellOfWeapons();
  }

  private tellOfWeapons(): void {
    this.dispatchEvent(ModuleCommand.UPDATE_SYMBOL_BREED_INFO);
  }
}
