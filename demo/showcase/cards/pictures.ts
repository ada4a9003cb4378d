import { grids } from '#demo/art/palette';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { Clip } from '#engine/ui/Clip';
import { button, card, picture, row } from '../look.ts';

/** Pictures in their own size, stretched, and grey; and numbers that consist of pictures. */
export function picturesCard(): Sprite {
  const cells = [1, 2, 3, 4, 5, 6].map((quality) => picture(`common/itemBg${quality}.png`));
  const panels = [60, 200, 320].map((width) => picture('common/content_bg.png', grids.nightPanel).size(width, 60));
  const power = numberClip(1280);
  const switchGray = () => {
    for (const cell of cells) cell.gray = !cell.gray;
  };
  return card(
    '图片',
    row(7, ...cells),
    row(16, ...panels),
    row(
      24,
      button('Blue', '变 灰', switchGray),
      button('Yellow', '升 级', () => raise(power, 1000)),
      power,
    ),
  );
}

function numberClip(value: number): Clip {
  const clip = new Clip();
  clip.skin = 'common/icon_ji_num.png';
  clip.sheet = '1234567890';
  clip.value = value;
  return clip;
}

/** Lets the number roll up. */
function raise(clip: Clip, by: number): void {
  const shown = { value: Number(clip.value) };
  const onUpdate = () => {
    clip.value = Math.round(shown.value);
  };
  Tween.to(shown, { value: shown.value + by }, 400, { ease: ease.quadOut, onUpdate });
}
