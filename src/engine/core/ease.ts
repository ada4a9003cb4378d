/** Shape of a movement: the share of the way done (0 to 1, or beyond) for the share of time passed. */
export type Ease = (share: number) => number;

const power =
  (exponent: number): Ease =>
  (t) =>
    t ** exponent;
const sine: Ease = (t) => 1 - Math.cos((t * Math.PI) / 2);
const circular: Ease = (t) => 1 - Math.sqrt(1 - t * t);
const back =
  (overshoot: number): Ease =>
  (t) =>
    t * t * ((overshoot + 1) * t - overshoot);
const elastic: Ease = (t) =>
  t === 0 || t === 1 ? t : -(2 ** (10 * t - 10)) * Math.sin(((t * 10 - 10.75) * 2 * Math.PI) / 3);

const out =
  (into: Ease): Ease =>
  (t) =>
    1 - into(1 - t);
const inOut =
  (into: Ease): Ease =>
  (t) =>
    t < 0.5 ? into(t * 2) / 2 : 1 - into(2 - t * 2) / 2;

const usualOvershoot = 1.70158;

export const ease = {
  linear: ((t) => t) as Ease,
  quadIn: power(2),
  quadOut: out(power(2)),
  quadInOut: inOut(power(2)),
  quintOut: out(power(5)),
  strongIn: power(5),
  sineIn: sine,
  sineOut: out(sine),
  sineInOut: inOut(sine),
  circOut: out(circular),
  backOut: out(back(usualOvershoot)),
  /** A back-out that overshoots by another measure. */
  backOutBy: (overshoot: number): Ease => out(back(overshoot)),
  elasticOut: out(elastic),
};
