/*
 * Shows a small map of the war, the standings of the legions at its gates, and the penalty for the
 * gates held. The map and the list are built once in initUI; Refresh then fills them again from
 * the shared helpers in gates.ts, so the panel keeps no figures of its own.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { KingWarDoorInsUI } from '#res/kingWar/KingWarDoorInsUI';
import { UIList } from '#ui/lists/UIList';
import { cityPicture } from '../../war/cityRewards.ts';
import { WarLandView } from '../../war/WarLandView.ts';
import { gateQuota, gateStandings, gateType, heldGates } from '../gates.ts';
import { KingWarRankItem } from './KingWarRankItem.ts';

/** Reductions come in hundredths of a percent. */
const hundredths = 100;

/** The gates of the capital in small, and how tiring it is to hold some. */
export class KingWarDoorIns extends KingWarDoorInsUI {
  private land!: WarLandView;
  private legions!: UIList<KingWarRankItem>;

  protected override initUI(): void {
    this.land = this.landBox.addChild(new WarLandView(GameConst.MATCH_TYPE_KING_WAR, this.landBox.height));
    this.legions = UIList.SetUIList(this, this.legionBox, KingWarRankItem);
    this.legions.SetSpace(0, 6);
    this.doorIcon.skin = cityPicture(gateType());
    this.drawAnew();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.listBtn, () => this.dispatchEvent(ModuleCommand.OPEN_KING_WAR_DOOR_HAVE_DIALOG));
  }

  protected override Refresh(): void {
    const held = heldGates().length;
    // Both reductions fall back to 0 when the config has no entry for this number of gates, and
    // the text then reads 0% instead of NaN.
    const { attack_reduce = 0, defence_reduce = 0 } = ConfigManager.getKingMatchReduce(held) ?? {};
    // A configured 1500 becomes 1500 / 100 = 15, shown as -15%. The text is HTML, hence the
    // entities for the spaces.
    const effect = `攻-${attack_reduce / hundredths}%&nbsp;&nbsp;防-${defence_reduce / hundredths}%`;
    this.land.update();
    this.legions.array = gateStandings();
    this.countTxt.text = `${held}/${gateQuota()}`;
    this.effectHtml.innerHTML = `占城效果：${ColorUtil.GetColorHtml(effect, ColorUtil.FONT_GREEN)}`;
  }
}
