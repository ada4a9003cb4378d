import { ConfigManager } from '#core/config/ConfigManager';

/** Settings of legions, as their table has them. */
export class FamilyEtcConst {
  static readonly PUBLIC_NOTICE_LENGTH = 'public_notice_length';

  static getCfgEtc(key: string): string | null {
    return ConfigManager.cfg_family_etcCache.get(key)?.value ?? null;
  }

  /** Notices must be shorter. */
  static getFamilyPublicNoticeLength(): number {
    return Number(FamilyEtcConst.getCfgEtc(FamilyEtcConst.PUBLIC_NOTICE_LENGTH));
  }
}
