import { Sprite } from '#engine/display/Sprite';
import type { Image } from '#engine/ui/Image';

/** A hidden circle in the middle of a picture, to cut the picture by. */
export function circleIn(picture: Image, middle: number, radius: number): Sprite {
  let circle = picture.getChildByName('circle');
  if (!circle) {
    circle = new Sprite();
    circle.name = 'circle';
    circle.graphics.drawCircle(middle, middle, radius, '#ffffff');
    circle.visible = false;
    picture.addChild(circle);
  }
  return circle;
}
