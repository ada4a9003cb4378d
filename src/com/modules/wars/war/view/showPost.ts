import { ColorUtil } from '#core/util/ColorUtil';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { getPosColor } from '#modules/legion/family/getPosColor';
import type { WarFamilyTitleVO } from '../WarFamilyTitleVO.ts';

interface PostView {
  readonly posNameTxt: Label;
  readonly nameTxt: Label;
  readonly heroIcon: Image;
}

/** Shown for a vacant post. */
const emptyHead = 'war/img_troops_1.png';

/** Names a post, on its dark plate, and its holder, whose name may have to be cut. */
export function showPost({ posNameTxt, nameTxt, heroIcon }: PostView, post: WarFamilyTitleVO, nameLength = 0): void {
  posNameTxt.text = post.titleName;
  posNameTxt.color = ColorUtil.lighten(getPosColor(post.cfg.class));
  nameTxt.text = post.getRoleName(nameLength);
  heroIcon.skin = post.headSkin || emptyHead;
}
