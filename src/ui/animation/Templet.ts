import { ESkeletonType } from '#core/constants/ESkeletonType';
import { SkeletonTemplate } from '#engine/skeleton/SkeletonTemplate';

/** What all skeletons of one file share, with the name and type by which the file was asked for. */
export abstract class Templet extends SkeletonTemplate {
  skName = '';
  skType: number = ESkeletonType.DEFAULT;
  /** Ends with the skeleton manager's own sweep only. */
  override lock = true;

  get skUrl(): string {
    return this.url;
  }

  get isResLoad(): boolean {
    return this.skeleton !== null;
  }

  loadSk(skName: string, skType: number): void {
    this.skName = skName;
    this.skType = skType;
    this.load(this.urlOf(skName, skType));
  }

  protected abstract urlOf(skName: string, skType: number): string;

  protected override onFailed(): void {
    console.error(`----------------${this.constructor.name} onResLoadError, skUrl = ${this.skUrl}`);
  }
}
