/*
 * Types the part of the host's global `wx` that logins, payments, sharing and updates use, and
 * hands that object out. Nothing is checked or wrapped: callers pass callbacks and get their
 * answers through them.
 */
import type { Answers } from '#engine/platform/miniGame/MiniGameApi';

export interface WeChatProfile {
  nickName?: string;
  avatarUrl?: string;
}

/** What the mini-game host offers for players and payments, beside what the engine needs of it. */
interface WeChat {
  login(options: Answers<{ code: string }>): void;
  getSetting(options: Answers<{ authSetting: Record<string, boolean> }>): void;
  getUserInfo(options: { lang: string; withCredentials: boolean } & Answers<{ userInfo: WeChatProfile }>): void;
  getUserProfile(options: { desc: string } & Answers<{ userInfo: WeChatProfile }>): void;
  requestMidasPayment(options: MidasPayment): void;
  requestSubscribeMessage(options: { tmplIds: string[] } & Answers<unknown>): void;

  showShareMenu(options: { withShareTicket: boolean; menus: string[] }): void;
  onShareAppMessage(provide: () => object): void;
  /**
   * Optional, as not every host has it: ask before calling.
   */
  onShareTimeline?(provide: () => object): void;

  getUpdateManager?(): UpdateManager;
  showModal(options: { title: string; content: string } & Answers<{ confirm: boolean }>): void;
}

export interface MidasPayment extends Answers<unknown> {
  env: number;
  currencyType: string;
  mode: string;
  offerId: string;
  platform: string;
  zoneId: number;
  /**
   * A whole number; the payment rounds money times rate, such as 6 * 10 = 60.
   */
  buyQuantity: number;
}

interface UpdateManager {
  onCheckForUpdate(listener: (result: { hasUpdate: boolean }) => void): void;
  onUpdateReady(listener: () => void): void;
  onUpdateFailed(listener: () => void): void;
  applyUpdate(): void;
}

/**
 * Looked up at each call, not on loading. Despite its type the result is undefined in a host
 * without `wx`.
 */
export const weChat = (): WeChat => (globalThis as unknown as { wx: WeChat }).wx;
