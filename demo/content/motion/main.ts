/**
 * Shows figures as they move: `/demo/content/motion/?show=action/220101,effects/fire&action=attack`. A click plays the
 * next action.
 */
import { EventType } from '#engine/core/EventType';
import { Sprite } from '#engine/display/Sprite';
import { urls } from '#engine/io/urls';
import { BrowserAdapter } from '#engine/platform/BrowserAdapter';
import { startBrowserStage } from '#engine/platform/browserStage';
import { host } from '#engine/platform/host';
import { Armature } from '#engine/skeleton/Armature';
import { SkeletonTemplate } from '#engine/skeleton/SkeletonTemplate';
import { Label } from '#engine/ui/Label';

const everybody = [
  'action/220101,action/240401,action/330401,action/430101,action/1101,action/1202,action/1303,action/1404,action/11067',
  'action/papo01stent,action/papo02,action/papo03,action/papo04,action/papo06,action/papo08,action/paponu',
  'action/papobird,action/papofish,lihui/450201,lihui/220101,effects/fire,effects/tun_front,uieffect/startFight',
].join();

host.use(new BrowserAdapter());
urls.root = '/content/';
const stage = await startBrowserStage(host.clientWidth, host.clientHeight);
stage.graphics.drawRect(0, 0, stage.width, stage.height, '#6b7a68');

const query = new URLSearchParams(location.search);
const paths = (query.get('show') ?? everybody).split(',');
const columns = Math.ceil(Math.sqrt(paths.length * 1.6));
const cell = { width: stage.width / columns, height: stage.height / Math.ceil(paths.length / columns) };

for (const [index, path] of paths.entries()) {
  const place = new Sprite();
  place.pos((index % columns) * cell.width, Math.floor(index / columns) * cell.height);
  stage.addChild(place);
  show(path, place);
}

/** Puts a figure on its place, with its name below. */
function show(path: string, place: Sprite): void {
  const caption = new Label(path);
  caption.color = '#ffffff';
  caption.pos(8, cell.height - 24);
  place.addChild(caption);

  const template = new SkeletonTemplate();
  template.once(EventType.COMPLETE, null, () => {
    const figure = new Armature(template);
    const { bones } = template.skeleton!.data;
    const standing = bones.length > 1; // what has a single bone lies around it
    figure.pos(cell.width / 2, cell.height * (standing ? 0.85 : 0.5));
    if (path.startsWith('lihui/')) figure.scale(cell.height / 600, cell.height / 600);
    place.addChild(figure);
    let action = Math.max(0, template.indexOf(query.get('action') ?? ''));
    figure.play(action);
    stage.on(EventType.CLICK, null, () => figure.play(++action % template.animations.length));
  });
  template.load(`res/2d/${path}.sk`);
}
