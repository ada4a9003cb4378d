/*
 * Sets the selected weapon's attributes at its present stage beside those of the next, and
 * requests the step between them. The weapon is read afresh from the data center on each refresh
 * and each tap, so no copy here can fall behind the selection. A missing next row is what marks
 * the last stage, both for the button and for the layout.
 */
import { cellsOf } from '#core/config/cells';
import { SymbolStageViewUI } from '#res/familySymbol/SymbolStageViewUI';
import { TipsUtil } from '#ui/TipsUtil';
import { FightAttrMgr } from '../../hero/FightAttrMgr.ts';
import { FamilySymbolDataCenter } from '../FamilySymbolDataCenter.ts';
import { followCosts, lineFor, openAttributes, weaponEvents } from './WeaponPage.ts';

const { KEY_BREED_STAGE } = FamilySymbolDataCenter;

/** What a weapon gives at its stage and at the next one. */
export class SymbolStageView extends SymbolStageViewUI {
  static override readonly redrawsOn = weaponEvents;

  protected override addClick(): void {
    openAttributes(this, this.attrbtn);
    followCosts(this);
    this.addOnClick(this, this.btnStage, () => {
      const { selectInfoVo: weapon } = FamilySymbolDataCenter.instance;
      if (weapon?.nextStageRow) FamilySymbolDataCenter.instance.m_bingfu_breed_tos(KEY_BREED_STAGE, weapon.kind_id);
      else TipsUtil.showTips('已经满级');
    });
  }

  protected override Refresh(): void {
    const { selectInfoVo: weapon } = FamilySymbolDataCenter.instance;
    if (!weapon) return;
    const { stage, stageRow, nextStageRow } = weapon;
    const linesOf = (row: typeof stageRow) => FightAttrMgr.instance.parseAttrVo(row).map(lineFor).join('\n');
    this.stagename1.text = `${stage}阶`;
    // A stage without attributes gives an empty string, which the fallback text replaces.
    this.attrs1.text = linesOf(stageRow) || '暂无属性';
    this.stageView.visible = nextStageRow !== undefined;
    this.imgMax.visible = !nextStageRow;
    // From here on a next stage exists; at the last one its texts and cost stay untouched.
    if (!nextStageRow) return;
    this.stagename2.text = `${stage + 1}阶`;
    this.attrs2.text = linesOf(nextStageRow);
    // The cost of a step stands in the row it starts from: going from stage 3 to 4 is paid by the
    // row of stage 3.
    this.cost.setCell(stageRow && cellsOf(stageRow, 'up_cost_')[0]);
    const isRed = FamilySymbolDataCenter.instance.checkStageRedPoint(weapon);
    this.SetRedPoint(this.btnStage, isRed, this.btnStage.width - 20, 0);
  }
}
