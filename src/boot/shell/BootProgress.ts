/** What the hosting page shows until the client draws its own screens. */
interface PageView {
  /** From 0 to 100. */
  loading(percent: number): void;
}

declare global {
  var loadingView: PageView | undefined;
}

const stepMs = 20;
const step = 5;
/** The first script counts most; the others share the rest. */
const firstWeight = 80;

/** Lets the page's bar creep on while the scripts load: nobody knows how far a single one has come. */
export class BootProgress {
  private weights: number[] = [];
  /** How far the bar may go with the present script. */
  private limit = 0;
  private shown = 0;
  /** What the page was told last. */
  private told = 0;
  private timer: ReturnType<typeof setInterval> | undefined;

  init(scriptCount: number): void {
    this.weights = weightsOf(scriptCount);
    this.limit = firstWeight;
    this.shown = 10;
    this.tell(this.shown);
  }

  private tell(percent: number): void {
    this.told = percent;
    globalThis.loadingView?.loading(percent);
  }

  /** Some of a script has come. The bar stands, but the page offers no other try as long as it hears something. */
  hear(): void {
    if (this.timer) this.tell(this.told);
  }

  /** A script begins to load; `left` others of its list follow. */
  nextJs(left: number): void {
    const index = this.weights.length - left - 1;
    const weight = this.weights[index] ?? 0;
    this.limit = index === 0 ? weight : this.limit + weight;
  }

  /** Runs before there is an engine with its clock. */
  enableTimer(isOn: boolean): void {
    clearInterval(this.timer);
    this.timer = isOn ? setInterval(() => this.updateTimer(), stepMs) : undefined;
  }

  updateTimer(): void {
    if (!globalThis.loadingView || this.shown > 99) return;
    this.shown += step;
    if (this.shown < this.limit) this.tell(this.shown);
  }

  startPercent(): number {
    return this.shown;
  }
}

/** 80 for the first, and the rest of 100 for the others, most of it for the last one. */
function weightsOf(count: number): number[] {
  const share = (100 - firstWeight) / count;
  const others = Array.from({ length: Math.max(0, count - 2) }, () => share);
  return count > 1 ? [firstWeight, ...others, 100 - firstWeight - share * others.length] : [firstWeight];
}
