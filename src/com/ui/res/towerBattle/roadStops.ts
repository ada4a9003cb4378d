/** Where the levels of a chapter lie on its picture, the lowest first: just above the icons of the idle screen. */
export const roadStops: readonly (readonly [x: number, y: number])[] = Array.from({ length: 15 }, (_, index) => {
  const turn = Math.sin((index / 14) * Math.PI * 4.5 + 0.5);
  return [Math.round(360 + turn * 214), Math.round(1456 - index * 80)];
});
