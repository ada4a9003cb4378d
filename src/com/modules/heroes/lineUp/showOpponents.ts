import { roleState } from '#core/roleState';
import { textColor } from '#core/util/palette';
import { StringUtil } from '#core/util/StringUtil';
import { DataCenter } from '#modules/start/login/DataCenter';
import type { ArenaLineupDialogUI } from '#res/arena/ArenaLineupDialogUI';

type Names = Pick<ArenaLineupDialogUI, 'myName' | 'myPower' | 'otherName' | 'otherPower'>;

const powerText = (power: number) => `战力：${StringUtil.powerFormat(power)}`;

/** Shows who fights whom, and how strong they are: if the opponent is stronger, in red. Without a name, he isn't known yet. */
export function showOpponents({ myName, myPower, otherName, otherPower }: Names, name = '', power = 0): void {
  myName.text = roleState.myRoleName;
  myPower.text = powerText(DataCenter.myPower);
  otherName.text = name;
  otherPower.text = name && powerText(power);
  otherPower.color = power > DataCenter.myPower ? textColor.badOnNight : textColor.onNight;
}
