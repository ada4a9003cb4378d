import { ConfigManager } from '#core/config/ConfigManager';
import type { Image } from '#engine/ui/Image';
import { ChatMessageSkinUI } from '#res/chat/ChatMessageSkinUI';

/** The skin of players who haven't chosen another. */
const usualSkin = 400001;
/** Whether the speaker stands at the right of his words or at their left. */
type SpeakerSide = 'left' | 'right';

const skinOf = (name: string) => `chatSkin/${name}.png`;

/** The ground of what a player says, with the ornaments that he has chosen. */
export class ChatMessageSkin extends ChatMessageSkinUI {
  private side!: SpeakerSide;

  protected override initData(): void {
    this.side = 'left';
  }

  /** Shows a skin for a speaker at one side. Width and height stay if they aren't given. */
  setSkin(skinId: number, side: SpeakerSide = 'left', width = this.width, height = this.height): void {
    this.reset();
    this.side = side;
    this.size(width, height);
    this.faceSpeaker();
    const skins = ConfigManager.cfg_chat_skinCache;
    const row = skins.get(skinId) ?? skins.get(usualSkin);
    if (!row) return;
    this.imgBg.skin = skinOf(row.skin);
    setWidget(this.widget1, row.widget_1);
    setWidget(this.widget2, row.widget_2);
  }

  /** Hides the ornaments. */
  reset(): void {
    this.widget1.visible = this.widget2.visible = false;
  }

  /** The pictures are drawn for a speaker at the right: for one at the left all of it is mirrored. */
  protected override sizeChanged(): void {
    super.sizeChanged();
    this.faceSpeaker();
  }

  private faceSpeaker(): void {
    const { picture, side, width, height } = this;
    if (!picture) return;
    picture.size(width, height);
    picture.scaleX = side === 'left' ? -1 : 1;
    picture.x = side === 'left' ? width : 0;
  }
}

function setWidget(image: Image, widgetId: number): void {
  const row = ConfigManager.cfg_chat_skin_widgetCache.get(widgetId);
  if (!row) return;
  image.visible = true;
  image.skin = skinOf(row.skin);
  for (const edge of ['left', 'right', 'top', 'bottom'] as const) {
    const offset = Number.parseFloat(row[edge]);
    image[edge] = Number.isNaN(offset) ? null : offset;
  }
}
