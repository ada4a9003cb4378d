import { storage } from '#engine/io/Storage';
import { sounds } from '#engine/sound/sounds';

const silenceKey = 'silence';

/**
 * The device remembers what the player has switched off: the login has its music before anybody knows whose settings
 * count.
 */
export function rememberSilence(): void {
  const { musicMuted, soundMuted } = sounds;
  storage.setJSON(silenceKey, { musicMuted, soundMuted });
}

export function recallSilence(): void {
  const { musicMuted = false, soundMuted = false } = storage.getJSON<Partial<typeof sounds>>(silenceKey) ?? {};
  Object.assign(sounds, { musicMuted, soundMuted });
}
