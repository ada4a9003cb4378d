import { EventType } from '#engine/core/EventType';
import type { TextInput } from '#engine/ui/TextInput';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilyRequests } from '../FamilyRequests.ts';

/** Keeps what can't stand on a flag out of an input, once the player has written. */
export function keepFlagInput(input: TextInput): void {
  input.on(EventType.BLUR, input, () => {
    input.text = FamilyRequests.flagCharacters(input.text);
    if (input.text.length > 1) TipsUtil.showTips('旗号只能输入一个汉字');
  });
}
