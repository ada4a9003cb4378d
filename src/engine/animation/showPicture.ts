import type { TextureCommand } from '../display/Graphics.ts';
import type { Sprite } from '../display/Sprite.ts';
import type { Texture } from '../resource/Texture.ts';

/** Lets a node show one picture in the place of the last one: animations do it at every frame, so without garbage. */
export function showPicture({ graphics }: Sprite, texture: Texture | null, x: number, y: number): void {
  const command = graphics.commands[0] as TextureCommand | undefined;
  if (!texture) {
    graphics.clear();
  } else if (!command) {
    graphics.drawTexture(texture, x, y);
  } else {
    graphics.setTexture(command, texture);
    command.x = x;
    command.y = y;
    command.width = texture.width;
    command.height = texture.height;
    graphics.changed();
  }
}
