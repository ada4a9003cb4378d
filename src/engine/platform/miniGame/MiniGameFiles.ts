import { urls } from '../../io/urls.ts';
import type { GamePackage } from '../HostAdapter.ts';
import { NoAnswer, refusal } from '../NoAnswer.ts';
import { answerOf, type FileSystem, type MiniGameApi } from './MiniGameApi.ts';

/** The files on the device: those that came with the game, and those that were downloaded before. */
export class MiniGameFiles implements GamePackage {
  readonly nativeFolder = 'native';
  files: string[] = [];
  keepsDownloads = false;
  private readonly api: MiniGameApi;
  private readonly system: FileSystem;
  private readonly folder: string;

  constructor(api: MiniGameApi) {
    this.api = api;
    this.system = api.getFileSystemManager();
    this.folder = `${api.env.USER_DATA_PATH}/downloads`;
  }

  /** Where the file lies on the device, after a download if need be; null when it is to be fetched by its address. */
  async pathOf(address: string): Promise<string | null> {
    const path = (address.startsWith(urls.root) ? address.slice(urls.root.length) : address).replace(/\?.*/, '');
    const isPackaged = this.files.some((file) => path === file || path.startsWith(`${file}/`));
    if (isPackaged) return path.replace(/^\//, '');
    // Without a version it may change behind its address.
    if (!this.keepsDownloads || !address.includes('?v=')) return null;
    const kept = `${this.folder}/${address.replace(/^\w+:\/\/|[^\w.]+/g, '_').slice(-200)}`;
    return (await this.exists(kept)) ? kept : this.download(address, kept);
  }

  async read(path: string, answer: 'text' | 'buffer'): Promise<string | ArrayBuffer> {
    const encoding = answer === 'text' ? 'utf8' : undefined;
    const { data } = await answerOf<{ data: string | ArrayBuffer }>((answers) =>
      this.system.readFile({ filePath: path, encoding, ...answers }),
    );
    return data;
  }

  loadPart(name: string): Promise<unknown> {
    return answerOf((answers) => this.api.loadSubpackage({ name, ...answers }));
  }

  private exists(path: string): Promise<boolean> {
    return succeeds(answerOf((answers) => this.system.access({ path, ...answers })));
  }

  private async download(address: string, path: string): Promise<string> {
    const { statusCode, tempFilePath } = await answerOf<{ statusCode: number; tempFilePath: string }>((answers) =>
      this.api.downloadFile({ url: address, ...answers }),
    ).catch(NoAnswer.fail);
    if (statusCode !== 200) throw refusal(statusCode);
    const copy = () =>
      succeeds(answerOf((answers) => this.system.copyFile({ srcPath: tempFilePath, destPath: path, ...answers })));
    if (await copy()) return path;
    // The folder is missing or full: everything goes, and comes back when it is needed.
    await succeeds(answerOf((answers) => this.system.rmdir({ dirPath: this.folder, recursive: true, ...answers })));
    await succeeds(answerOf((answers) => this.system.mkdir({ dirPath: this.folder, recursive: true, ...answers })));
    return (await copy()) ? path : tempFilePath;
  }
}

async function succeeds(attempt: Promise<unknown>): Promise<boolean> {
  try {
    await attempt;
    return true;
  } catch {
    return false;
  }
}
