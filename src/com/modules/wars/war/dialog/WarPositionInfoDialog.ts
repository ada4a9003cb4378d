import { ConfigManager } from '#core/config/ConfigManager';
import { cellsOf, numberList } from '#core/config/cells';
import type { cfg_war_family_title } from '#core/config/tables/war';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { getPosColor } from '#modules/legion/family/getPosColor';
import { WarPositionInfoDialogUI } from '#res/war/WarPositionInfoDialogUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { showPost } from '../view/showPost.ts';
import { WarDataCenter } from '../WarDataCenter.ts';
import { WarFamilyTitleVO } from '../WarFamilyTitleVO.ts';

/** The privilege whose value comes in hundredths of a percent. */
const cityYield = 1;

/** A post, who holds it and what it brings. The leader gives and takes it here. */
export class WarPositionInfoDialog extends WarPositionInfoDialogUI {
  private post!: WarFamilyTitleVO;

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.M_WAR_FAMILY_SET_TITLE, this, () => this.close());
  }

  protected override addClick(): void {
    this.addOnClick(this, this.okBtn, this.change);
  }

  override onOpen(post: WarFamilyTitleVO | null): void {
    if (!(post instanceof WarFamilyTitleVO)) {
      this.close();
      return;
    }
    this.post = post;
    this.descTxt.innerHTML = privilegesOf(post.cfg);
    this.Refresh();
  }

  protected override Refresh(): void {
    showPost(this, this.post);
    // The ground is paper here, so the name has its dark colour.
    this.posNameTxt.color = getPosColor(this.post.cfg.class);
    this.showChange();
  }

  /** Posts can only be given at the legion's present affairs level. */
  private showChange(): void {
    const { affairs_level } = WarDataCenter.instance;
    const { isOwner } = FamilyDataCenter.instance;
    const isPresent = this.post.affairs_level === affairs_level;
    this.okBtn.label = this.post.roleId > 0 ? '免职' : '任命';
    this.okBtn.visible = isPresent && isOwner;
    this.lockTxt.visible = !this.okBtn.visible;
    if (isPresent) this.lockTxt.text = '军团长可任免官职';
    else this.lockTxt.text = affairs_level < this.post.affairs_level ? '占领更多城池后解锁' : '军团已有更高的官职';
  }

  private change(): void {
    const { post } = this;
    const { roleId } = post;
    const dismiss = () => void WarDataCenter.instance.m_war_family_set_title_tos_req(roleId, 0);
    if (roleId === 0) this.dispatchEvent(ModuleCommand.OPEN_WAR_REN_MIAN_DIALOG, post);
    else if (roleId === roleState.myRoleID) {
      // The leader can't be appointed: once he has left the post, he never gets it back.
      TipsUtil.showDialog(this, `军团长卸任后无法再次任职，是否卸任${post.titleName}？`, '提示', dismiss);
    } else dismiss();
  }
}

function privilegesOf(row: cfg_war_family_title): string {
  const misc = ConfigManager.cfg_war_miscCache.get(WarDataCenter.TITLE_REWARDS_TIME);
  if (!misc) return '';
  const privileges = cellsOf(row, 'privilege_').map((cell): [string, string] => {
    const [id = 0, value = 0] = numberList(cell);
    return [String(id), String(id === cityYield ? value / 100 : value)];
  });
  const values = new Map([['0', misc.value], ...privileges]);
  return misc.desc.replace(/\{(\d+)\}/g, (mark, id: string) => values.get(id) ?? mark);
}
