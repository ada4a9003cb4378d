import { ConfigManager } from '#core/config/ConfigManager';

export class PinYin {
  /** How a text sounds: its syllables, letters and digits joined by "-". Unknown characters stand for themselves. */
  static toPinYin(text: string): string {
    return [...text].map((letter) => ConfigManager.cfg_pinyin_dictCache.get(letter) ?? letter).join('-');
  }
}
