/** Mounts as they are shown to their owners: large, saddled, one hoof lifted. */
import { between, brass, limelight, vertical } from './paint.ts';
import { palette } from './palette.ts';
import { brush, circle, ellipse, group, line, outline, type Point, pointList, shape, strands } from './shapes.ts';
import { define, picture, type Shapes, type Svg } from './svg.ts';

interface Coat {
  light: string;
  main: string;
  dark: string;
  mane: string;
  /** Strands of the mane that catch the light. */
  shine: string;
  /** Cloth under the saddle, and its lining. */
  cloth: readonly [string, string];
  tassels: string;
}

const ink = outline(4);

const coatPaint = ({ light, main, dark }: Coat) => between(70, 460, light, [main, 0.42], dark);

/** Head, neck, trunk and the two near legs in one line. */
const body =
  'M388 70Q402 74 411 90Q424 118 448 150Q466 168 464 186Q462 200 448 204Q438 212 430 204Q424 198 420 192Q404 190 392 180Q384 178 380 186' +
  'Q374 212 374 236Q376 262 360 286Q356 305 350 325Q346 346 346 362Q350 373 345 387Q340 409 341 423Q346 435 347 444Q352 450 356 460' +
  'H322Q324 448 324 439Q318 430 321 416Q324 398 320 384Q315 373 318 359Q312 334 296 314Q250 332 206 314Q190 307 182 296' +
  'Q182 318 152 337Q126 350 117 367Q112 380 114 393Q112 411 118 425Q126 436 128 444Q132 450 136 460H100Q103 448 102 439Q94 430 96 414' +
  'Q98 396 89 381Q76 369 83 351Q97 328 95 305Q82 274 86 240Q88 206 112 188Q140 170 172 178Q214 190 252 182Q286 176 304 152' +
  'Q322 112 352 84Q368 68 388 70Z';

const farFore =
  'M330 262Q362 268 384 284Q408 292 420 304Q428 314 420 324Q412 340 404 356Q402 366 398 372Q396 382 384 390L362 378Q374 366 382 360Q386 342 394 324Q372 318 340 318Z';
const farHind =
  'M150 262Q200 268 214 300Q210 324 190 343Q183 353 188 367Q195 389 200 409Q207 421 210 430Q216 437 220 446H184Q187 435 183 425Q175 416 176 403Q170 384 158 369Q149 356 158 337Q164 321 146 307Z';

const hoof = (d: string) => shape(d, vertical('#5b463a', '#241a18'), ink);

const mane = [
  '372 62, 330 60, 296 92, 262 88',
  '352 78, 314 84, 284 120, 246 116',
  '336 96, 302 108, 276 142, 238 142',
  '322 118, 294 132, 272 160, 236 166',
  '310 140, 288 154, 268 174, 240 184',
];
const tail = [
  '108 198, 66 186, 42 236, 46 320, 20 372',
  '106 204, 74 206, 60 262, 66 330, 44 392',
  '104 210, 84 226, 78 284, 84 340, 70 388',
  '110 196, 58 172, 22 226, 26 290, 4 330',
];

const hair = (locks: readonly string[], { mane: dark, shine }: Coat, width: number): Shapes =>
  strands(locks, palette.ink, width + 8) +
  strands(locks, dark, width) +
  group(strands(locks, shine, width * 0.22), 'translate(2 0)');

const tassel = ([x, y]: Point, color: string): Shapes =>
  shape(
    `M${x - 5} ${y}Q${x - 9} ${y + 16} ${x - 7} ${y + 27}H${x + 7}Q${x + 9} ${y + 16} ${x + 5} ${y}Z`,
    color,
    outline(2.4),
  ) + circle(x, y, 6, brass(), outline(2.2));

const strap = (d: string, color: string, width = 7): Shapes => line(d, palette.ink, width + 5) + line(d, color, width);

const saddle = ({ cloth: [cloth, lining], tassels }: Coat): Shapes =>
  strap('M244 300Q238 322 244 322', '#6d3a22', 9) +
  shape('M186 178Q238 192 290 168Q300 214 296 262Q244 286 190 270Q180 222 186 178Z', vertical(cloth, lining), ink) +
  line('M192 258Q244 274 286 252Q290 214 283 178', '#f0c65e', 5) +
  line('M202 246Q244 260 275 242', '#f0c65e', 2.4) +
  [200, 219, 238, 257, 276].map((x, index) => tassel([x, 270 + [2, 5, 6, 3, -3][index]], tassels)).join('') +
  shape(
    'M196 166Q196 148 208 146Q220 150 226 166Q244 174 262 158Q264 138 280 134Q292 140 288 162Q284 196 268 214Q242 224 218 212Q200 194 196 166Z',
    vertical('#a85c30', '#5b2a18'),
    ink,
  ) +
  line('M208 152Q214 172 230 176Q256 178 270 160Q274 148 280 142', '#e7b052', 4) +
  line('M240 212V248', palette.ink, 9) +
  line('M240 212V248', '#8a4a28', 4) +
  line('M228 268Q226 248 240 246Q254 248 252 268Z', palette.ink, 9) +
  line('M228 268Q226 248 240 246Q254 248 252 268Z', '#f0c65e', 4);

const onBody = (content: Shapes): Shapes =>
  group(content, '', `clip-path="${define('clipPath', '', `<path d="${body}"/>`)}"`);

const harness = ({ tassels }: Coat): Shapes =>
  onBody(strap('M288 198Q330 222 390 224', tassels) + strap('M190 204Q140 206 70 218', tassels)) +
  pointList('318 213, 344 221, 366 224, 124 209, 156 206')
    .map((at) => tassel(at, tassels))
    .join('');

const bridle = (): Shapes =>
  onBody(
    strap('M376 70Q384 120 418 184', '#7b3a20', 5) +
      strap('M388 112Q404 108 430 92', '#7b3a20', 5) +
      strap('M412 172Q432 160 466 140', '#7b3a20', 5),
  ) +
  strap('M420 186Q370 210 292 164', '#7b3a20', 4) +
  circle(420, 186, 7, brass(), outline(2.4)) +
  circle(389, 113, 6, brass(), outline(2.4)) +
  shape('M402 80Q412 92 414 104L402 100Z', brass(), outline(2.2));

const face = ({ dark }: Coat): Shapes =>
  shape('M398 124Q408 112 421 128Q412 137 401 132Z', '#3b1d14', outline(3)) +
  ellipse(410, 125, 5, 6, palette.ink) +
  circle(412, 122, 2.4, '#fff') +
  line('M394 121Q406 108 422 124', palette.ink, 4.4) +
  ellipse(452, 178, 4.4, 6, palette.ink, 'transform="rotate(24 452 178)"') +
  line('M428 192Q440 188 456 196', palette.ink, 3) +
  brush('392 178, 402 168, 404 150, 396 138', 6, dark, [0.4, 0.5]);

/** Where muscles lie under the skin. */
const muscles = ({ dark, light }: Coat): Shapes =>
  strands(
    [
      '374 190, 358 218, 352 252, 330 280',
      '300 176, 312 220, 306 262, 318 300',
      '344 286, 334 307, 322 318, 310 316',
      '168 204, 186 236, 188 270, 176 305',
      '110 300, 122 307, 138 302, 146 290',
      '118 338, 106 350, 102 362, 106 372',
      '332 341, 330 355, 332 371, 334 382',
    ],
    dark,
    8,
  ) +
  strands(
    ['112 202, 100 222, 100 250, 108 274', '326 136, 346 108, 366 94, 382 92', '322 190, 336 208, 338 236, 330 254'],
    light,
    9,
  );

/** A horse under its saddle, on 500 × 500. */
export function steed(coat: Coat, size = 500): Svg {
  const paint = coatPaint(coat);
  const far = { ...coat, light: coat.main, main: coat.dark };
  return picture(
    size,
    size,
    ellipse(232, 464, 170, 16, palette.ink, 'opacity=".3"') +
      group(
        shape(farHind, coatPaint(far), ink) +
          hoof('M185 441H220L226 462H182Z') +
          shape(farFore, coatPaint(far), ink) +
          hoof('M364 374L388 388L378 408L350 394Z') +
          hair(tail, coat, 22) +
          shape('M376 76Q380 46 396 34Q406 54 398 82Z', coat.dark, ink) +
          shape(body, paint, ink) +
          muscles(coat) +
          hoof('M101 455H136L144 480H97Z') +
          hoof('M323 455H356L364 480H319Z') +
          harness(coat) +
          saddle(coat) +
          hair(mane, coat, 20) +
          shape('M362 80Q354 48 368 30Q386 46 388 74Z', paint, ink) +
          face(coat) +
          bridle() +
          strands(['380 66, 398 76, 406 96, 400 112', '374 64, 388 82, 392 98, 384 110'], coat.mane, 12),
        '',
        `filter="${limelight([0, 0, 500, 500], '#ffe9b8', 0.7)}"`,
      ),
    '0 0 500 500',
  );
}

/** Those of 赤兔, 的卢, 绝影 and 白龙驹. */
export const famousCoats: readonly Coat[] = [
  {
    light: '#f0684a',
    main: '#c9382a',
    dark: '#7a1b1c',
    mane: '#3a1416',
    shine: '#a8432f',
    cloth: ['#2f5f8a', '#1b3555'],
    tassels: '#e8b23c',
  },
  {
    light: '#ffffff',
    main: '#e9e4da',
    dark: '#a79fa6',
    mane: '#7b7888',
    shine: '#d5d3de',
    cloth: ['#a83a2e', '#651d1a'],
    tassels: '#cf3f2e',
  },
  {
    light: '#6c6a80',
    main: '#3e3c4c',
    dark: '#201f2a',
    mane: '#14131a',
    shine: '#55536c',
    cloth: ['#6a4a86', '#3c2852'],
    tassels: '#d0453a',
  },
  {
    light: '#ffffff',
    main: '#dbe8ee',
    dark: '#8fa9b8',
    mane: '#c9d9e2',
    shine: '#ffffff',
    cloth: ['#4f8fb5', '#27506b'],
    tassels: '#e8b23c',
  },
];
