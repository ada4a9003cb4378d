import { design } from '#core/screenSize';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import type { Box } from '#engine/ui/Box';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';

/** What the full screens of the activity have in common: their ground and pictures, and room for the whole screen. */
export function fillScreen(screen: BaseDialog): void {
  screen.resName = [UrlConfig.HERO_ACT_RES, UrlConfig.SHOP_RES];
  screen.panelBgURL = UrlConfig.getResUIUrl('hero_act', 'bg.jpg');
  screen.isTopDialog = true;
}

/** Makes a hero larger in high windows. */
export function growWithScreen(screen: BaseDialog, hero: Box, usualScale = 1): void {
  const grow = () => {
    const scale = (usualScale * screen.height) / design.height;
    hero.scale(scale, scale);
  };
  screen.on(EventType.RESIZED, hero, grow);
  grow();
}
