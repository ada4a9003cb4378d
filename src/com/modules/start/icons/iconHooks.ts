import { owedBy } from '#core/owed';
import { Component } from '#engine/ui/Component';

/** What others say about the icons of the main screen, and the views that show them on the screens of the campaign. */
export const iconHooks = {
  /** Whether an icon shows, beyond what its row in the table asks for. */
  isOpen: owedBy('menu', (_iconId: number): boolean => true),
  /** The icons of the idle screen, or a row of those that also show in a fight of the campaign. */
  createIdleIcons: owedBy('menu', (_isFight: boolean): Component => new Component()),
  /** The strip of tips on the idle screen. */
  createIdleTips: owedBy('menu', (): Component => new Component()),
  /** What the platform says about the icons of its own functions. */
  platform: owedBy('SdkBridge', {
    isSupported: (_iconId: number): boolean => true,
    /** A picture of its own; empty for the usual one. */
    pictureOf: (_iconId: number): string => '',
    showsFocus: (): boolean => false,
  }),
};
