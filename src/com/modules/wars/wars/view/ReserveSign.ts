import { ReserveSignUI } from '#res/war/ReserveSignUI';

/** At the end of a lane: how many armies wait behind it. */
export class ReserveSign extends ReserveSignUI {
  set count(value: number) {
    this.visible = value > 0;
    this.countTxt.text = `后备 ${value}`;
  }
}
