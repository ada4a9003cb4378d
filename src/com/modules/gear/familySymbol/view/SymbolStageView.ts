/*
 * Compares what the selected weapon gives at its present stage with what the next one would give,
 * and sends the request to rise. Refresh reads the weapon from the data centre and fills both
 * halves, or only the present one when no next stage exists. The click reads the weapon again, so
 * it acts on the selection of that moment.
 */
import { cellsOf } from '#core/config/cells';
import { roleState } from '#core/roleState';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { SymbolStageViewUI } from '#res/familySymbol/SymbolStageViewUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilySymbolDataCenter } from '../FamilySymbolDataCenter.ts';
import { SymbolAttrItem } from './SymbolAttrItem.ts';
import { lineFor, openAttributes } from './WeaponPage.ts';

const { KEY_BREED_STAGE } = FamilySymbolDataCenter;
/** Where the present stage stands beside the next one, from the middle. */
const besideNext = -172;

/** What a weapon gives at its stage and at the next one. */
export class SymbolStageView extends SymbolStageViewUI {
  private attributes!: UIList<SymbolAttrItem>;

  protected override initUI(): void {
    this.attributes = UIList.SetUIList(this, this.boxAttr, SymbolAttrItem);
    this.cost.payAt(this.btnStage);
  }

  protected override addClick(): void {
    openAttributes(this, this.attrbtn);
    this.addOnClick(this, this.btnStage, () => {
      const { selectInfoVo: weapon } = FamilySymbolDataCenter.instance;
      // Without a next row the weapon is at its last stage, and the player gets a message instead
      // of a request.
      if (weapon?.nextStageRow) FamilySymbolDataCenter.instance.m_bingfu_breed_tos(KEY_BREED_STAGE, weapon.kind_id);
      else TipsUtil.showTips('已经满级');
    });
  }

  protected override Refresh(): void {
    const { selectInfoVo: weapon } = FamilySymbolDataCenter.instance;
    if (!weapon) return;
    const { stage, stageRow, nextStageRow } = weapon;
    const attributes = FightAttrMgr.instance.parseAttrVo(stageRow);
    this.stagename1.text = `${stage}阶`;
    this.attributes.parameter = weapon;
    this.attributes.array = attributes;
    this.txtNone.visible = attributes.length === 0;
    this.stageView.visible = nextStageRow !== undefined;
    // The present stage moves to the middle when nothing stands beside it.
    this.nowBox.centerX = nextStageRow ? besideNext : 0;
    this.imgMax.visible = !nextStageRow;
    // Everything below describes the step to the next stage and needs its row.
    if (!nextStageRow) return;
    this.stagename2.text = `${stage + 1}阶`;
    this.attrs2.text = FightAttrMgr.instance.parseAttrVo(nextStageRow).map(lineFor).join('\n');
    // The price stands in the row of the present stage, the level limit in the next one: from
    // stage 3 to 4, row 3 tells the cost and row 4 the limit.
    this.cost.setCell(stageRow && cellsOf(stageRow, 'up_cost_')[0]);
    // Reaching the limit is enough: with a limit of 60 the button is gray at level 59 and not at
    // 60.
    this.btnStage.gray = roleState.myLevel < nextStageRow.level_limit;
    const isRed = FamilySymbolDataCenter.instance.checkStageRedPoint(weapon);
    this.SetRedPoint(this.btnStage, isRed, this.btnStage.width - 20, 0);
  }
}
