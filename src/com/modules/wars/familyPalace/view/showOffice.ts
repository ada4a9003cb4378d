import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import type { FamilyPalaceMoneyTitleVO } from '../FamilyPalaceMoneyTitleVO.ts';

interface OfficeView {
  readonly titleNameTxt: Label;
  readonly roleNameTxt: Label;
  readonly headImg: Image;
}

/** Stands where nobody holds the office. */
const vacant = 'familypalace/vacant.png';

/** An office in the colour of its rank, with its holder. */
export function showOffice(view: OfficeView, office: FamilyPalaceMoneyTitleVO): void {
  view.titleNameTxt.text = office.titleName;
  view.titleNameTxt.color = office.color;
  view.roleNameTxt.text = office.getRoleName();
  showHolder(view.headImg, office);
}

export function showHolder(head: Image, { headSkin }: FamilyPalaceMoneyTitleVO): void {
  head.skin = headSkin || vacant;
}
