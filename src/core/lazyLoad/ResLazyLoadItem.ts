import { Handler } from '#engine/core/Handler';
import { LoadType, loader } from '#engine/io/Loader';
import { storage } from '#engine/io/Storage';

/** A catalogue of files that players are likely to need soon, loaded one by one. Its progress outlives the run. */
export class ResLazyLoadItem {
  /** Hears of each file that is done with. */
  onPassed: (url: string) => void = () => {};
  private readonly catalogueUrl: string;
  private readonly urlsOf: (line: string) => string[];
  /** None before the catalogue has come. */
  private urls: string[] | null = null;
  private index: number;
  private isLoadedFinish: boolean;

  /** A line of the catalogue may stand for several files. */
  constructor(catalogueUrl: string, urlsOf: (line: string) => string[] = (line) => [line]) {
    this.catalogueUrl = catalogueUrl;
    this.urlsOf = urlsOf;
    this.index = Number(storage.getItem(this.indexKey)) || 0;
    this.isLoadedFinish = storage.getItem(this.finishKey) !== null;
  }

  get isFinished(): boolean {
    return this.isLoadedFinish;
  }

  private get indexKey(): string {
    return `${this.catalogueUrl}_index`;
  }

  private get finishKey(): string {
    return `${this.catalogueUrl}_is_finish`;
  }

  /** Forgets how far earlier runs have come. */
  beginAnew(): void {
    storage.removeItem(this.indexKey);
    storage.removeItem(this.finishKey);
    this.index = 0;
    this.isLoadedFinish = false;
  }

  /** Goes one file further. To be called only when nothing else is loading. */
  loadNext(): void {
    if (!this.urls) {
      loader.load(this.catalogueUrl, Handler.create(this, this.onCatalogue), null, LoadType.TEXT);
      return;
    }
    const url = this.urls[this.index];
    if (url === undefined) this.finish();
    else if (url === '' || loader.getRes(url)) this.pass();
    else loader.load(url, Handler.create(this, this.pass));
  }

  private onCatalogue(text: string | null): void {
    if (text) {
      this.urls = text.split(/\r?\n/).flatMap(this.urlsOf);
      return;
    }
    console.warn(`ResLazyLoadItem: no catalogue "${this.catalogueUrl}"`);
    // Not stored: the catalogue is asked for again at the next start.
    this.isLoadedFinish = true;
  }

  /** A file that can't be had is passed over, too. */
  private pass(): void {
    this.onPassed(this.urls?.[this.index] ?? '');
    this.index++;
    storage.setItem(this.indexKey, this.index);
  }

  private finish(): void {
    this.isLoadedFinish = true;
    this.urls = null;
    storage.setItem(this.finishKey, true);
    loader.clearRes(this.catalogueUrl);
  }
}
