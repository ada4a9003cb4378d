import { LogManager } from '#core/log/LogManager';
import { UrlConfig } from '#core/UrlConfig';
import { Handler } from '#engine/core/Handler';
import { engine } from '#engine/Engine';
import { LoadType, loader } from '#engine/io/Loader';
import { TipsUtil } from '#ui/tips/TipsUtil';

const samples = ['main.js', 'main.js.zip', 'ui.json', 'ui.json.zip'];

/** Tells how long files take as they are and packed, one after the other: together they would share the line. */
export function testPackedLoading([file, ...others]: readonly string[] = samples): void {
  if (!file) return;
  const start = engine.clock.now();
  const onLoaded = Handler.create(null, (content: unknown) => {
    const result = `${file}：${content ? `${Math.round(engine.clock.now() - start)}毫秒` : '加载失败'}`;
    LogManager.RealLog([result]);
    TipsUtil.showTips2(result);
    testPackedLoading(others);
  });
  const url = `${UrlConfig.BASE_RES_URL}_resConfigs/gzipTest/${file}`;
  loader.load(url, onLoaded, null, LoadType.BUFFER, 1, false);
}
