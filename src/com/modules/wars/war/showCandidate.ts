import type { FamilyMemberItemVO } from '#modules/legion/family/FamilyMemberItemVO';
import type { WarRenMianItemUI } from '#res/war/WarRenMianItemUI';

/** A member of the legion who could be given a post, with the one that he has already. */
export function showCandidate(row: WarRenMianItemUI, member: FamilyMemberItemVO, post: string | undefined): void {
  row.nameTxt.text = member.role_name;
  row.titleTxt.text = member.familyTitleName;
  row.levelTxt.text = `等级 ${member.role_level}`;
  row.contribTxt.text = `贡献 ${member.family_contrib}`;
  row.postTxt.text = post ?? '无官职';
  row.btn.label = post === undefined ? '任命' : '调职';
}
