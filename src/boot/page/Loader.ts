interface LoaderOptions {
  /** Digits behind the point. */
  decimal?: number;
  /** How long the whole way from 0 to 100 % takes, in ms. */
  duration?: number;
  onComplete?: () => void;
}

interface Task {
  from: number;
  to: number;
  /** In ms. */
  duration: number;
}

/**
 * Drives a progress bar of the page: an element with a `progress-bar` and a `progress-value` in it. It moves at one speed
 * whatever it is told, value after value, and never jumps. Pages show it before there is an engine.
 */
export function Loader(element: HTMLElement, options: LoaderOptions = {}) {
  const { decimal = 0, duration = 1500, onComplete } = options;
  const bar = element.querySelector<HTMLElement>('.progress-bar')!;
  const label = element.querySelector<HTMLElement>('.progress-value')!;
  const tasks: Task[] = [];
  let lastValue = 0;
  let isPlaying = false;
  let isFullAsked = false;

  const show = (value: number) => {
    label.textContent = bar.style.width = `${value.toFixed(decimal)}%`;
  };

  const play = (task: Task | undefined) => {
    isPlaying = task !== undefined;
    if (!task) {
      if (isFullAsked) onComplete?.();
      return;
    }
    const start = performance.now();
    const onFrame = () => {
      const share = task.duration > 0 ? Math.min(1, (performance.now() - start) / task.duration) : 1;
      show(task.from + (task.to - task.from) * share);
      if (share < 1) requestAnimationFrame(onFrame);
      else play(tasks.shift());
    };
    requestAnimationFrame(onFrame);
  };

  const setActive = (isActive: boolean) => bar.classList.toggle('active', isActive);

  show(0);
  setActive(true);

  return {
    /** From 0 to 1; anything that is no number changes nothing. */
    setValue(value: number | string): void {
      const to = Number.parseFloat(String(value)) * 100;
      if (Number.isNaN(to)) return;
      tasks.push({ from: lastValue, to, duration: (Math.abs(to - lastValue) * duration) / 100 });
      lastValue = to;
      isFullAsked ||= to >= 100;
      if (!isPlaying) play(tasks.shift());
    },

    /** Lets the bar's stripes move or stand still. */
    toggle(): void {
      bar.classList.toggle('active');
    },

    destroy(): void {
      setActive(false);
      tasks.length = 0;
      element.remove();
    },
  };
}
