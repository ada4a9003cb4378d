import { Loader } from './Loader.ts';

/** After so long without any progress the player may try again. */
const longestStandstillMs = 20_000;

/** Shows the login's picture from the folder of the content, and lets shell and preloader move the page's own bar. */
export function showLoading(contentUrl: string, isWide: boolean): void {
  const picture = `${contentUrl}res/${isWide ? 'web_ui' : 'ui'}/platform/default/login.jpg`;
  document.querySelector<HTMLImageElement>('#bgimg')!.src = picture;
  document.getElementById('surroundings')!.style.backgroundImage = `url(${picture})`;
  const progress = document.getElementById('progress')!;
  const bar = Loader(progress, { duration: 400 });
  const retry = document.querySelector<HTMLButtonElement>('#retry')!;
  if (!document.createElement('canvas').getContext('webgl')) {
    Object.assign(retry, { textContent: '当前浏览器不支持WebGL，请更换浏览器', disabled: true, hidden: false });
    return;
  }
  retry.addEventListener('click', () => location.reload());

  let standstill: ReturnType<typeof setTimeout> | undefined;
  globalThis.loadingView = {
    loading(percent) {
      bar.setValue(percent / 100);
      clearTimeout(standstill);
      retry.hidden = true;
      if (percent >= 100) return;
      standstill = setTimeout(() => {
        retry.hidden = false;
      }, longestStandstillMs);
    },
  };
}
