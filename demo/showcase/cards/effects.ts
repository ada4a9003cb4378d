import { type Ease, ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { ColorFilter, GlowFilter } from '#engine/display/Filter';
import { Sprite } from '#engine/display/Sprite';
import { Rectangle } from '#engine/geom/Rectangle';
import { Box } from '#engine/ui/Box';
import { button, card, column, contentWidth, picture, row, text } from '../look.ts';

const redOnly = new ColorFilter([1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 0]);
const trackStart = 100;
const trackEnd = 540;
const glow = new GlowFilter('#ffe066', 12);

/** Filters, masks, a camera over a wide scene, a hole in a shade, and kinds of movement. */
export function effectsCard(): Sprite {
  const { view, look } = camera();
  const runners = [
    new Runner('减速', ease.quadOut),
    new Runner('回弹', ease.backOut),
    new Runner('弹性', ease.elasticOut),
  ];
  const play = () => {
    look();
    for (const runner of runners) runner.run();
  };
  return card(
    '效果',
    row(
      20,
      named('发光', filtered(glow)),
      named('染色', filtered(redOnly)),
      named('遮罩', masked()),
      named('镜头', view),
      named('挖洞', holed()),
    ),
    ...runners,
    button('Yellow', '播 放', play),
  );
}

const item = () => picture('common/itemBg4.png');

function named(name: string, shown: Sprite): Sprite {
  const box = column(8, shown, text('note', name));
  box.align = 'center';
  return box;
}

function filtered(filter: ColorFilter | GlowFilter): Sprite {
  const shown = item();
  shown.filters = [filter];
  return shown;
}

function masked(): Sprite {
  const shown = item();
  const disc = new Sprite();
  disc.graphics.drawCircle(48, 48, 44, '#ffffff');
  shown.addChild(disc);
  shown.mask = disc;
  return shown;
}

/** A window that shows a third of a scene. `look` moves it to the other end. */
function camera(): { view: Sprite; look: () => void } {
  const view = new Box();
  const seen = new Rectangle(0, 0, 96, 96);
  view.addChild(row(0, item(), picture('common/itemBg2.png'), picture('common/itemBg6.png')));
  view.size(96, 96);
  view.scrollRect = seen;
  const onUpdate = () => {
    view.scrollRect = seen;
  };
  return { view, look: () => Tween.to(seen, { x: 192 - seen.x }, 1500, { ease: ease.quadInOut, onUpdate }) };
}

function holed(): Sprite {
  const shown = item();
  const shade = new Sprite();
  shade.cacheAs = 'bitmap';
  shade.alpha = 0.7;
  shade.graphics.drawRect(0, 0, 96, 96, '#000000');
  const hole = shade.addChild(new Sprite());
  hole.graphics.drawCircle(48, 48, 26, '#000000');
  hole.blendMode = 'destination-out';
  shown.addChild(shade);
  return shown;
}

/** A star that moves to the other end of its track with a certain easing. */
class Runner extends Box {
  private readonly star = picture('common/star_1.png');
  private readonly shape: Ease;

  constructor(name: string, shape: Ease) {
    super();
    this.shape = shape;
    this.size(contentWidth, 32);
    this.addChildren(text('note', name), this.star.pos(trackStart, 0));
  }

  run(): void {
    const x = this.star.x === trackStart ? trackEnd : trackStart;
    Tween.clearAll(this.star);
    Tween.to(this.star, { x }, 1500, { ease: this.shape });
  }
}
