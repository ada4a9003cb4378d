import { PUrlConfig } from '#core/PUrlConfig';
import { Box } from '#engine/ui/Box';
import { Image } from '#engine/ui/Image';
import { add } from './add.ts';

/** The ground of a line that the player fills in. */
export class Field extends Box {
  constructor() {
    super();
    this.size(506, 56);
    add(this, new Image(PUrlConfig.resUI('login', 'inputBj.png')), {
      left: 0,
      right: 0,
      top: 0,
      bottom: 0,
      sizeGrid: '15,15,15,15',
    });
  }
}
