import { execFile } from 'node:child_process';
import { existsSync, mkdtempSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { fileURLToPath } from 'node:url';
import { promisify } from 'node:util';

const name = '@sparticuz/chromium';

/** The browser that comes with the packages, and what it needs around it: its own libraries and no fonts but its own. */
export async function packagedChromium(): Promise<{ executablePath: string; env: NodeJS.ProcessEnv }> {
  const folder = path.join(tmpdir(), `chromium-${versionOfPackage()}`);
  if (!existsSync(folder)) await unpackTo(folder);
  const env = {
    ...process.env,
    LD_LIBRARY_PATH: path.join(folder, 'al2023/lib'),
    FONTCONFIG_FILE: path.join(folder, 'fonts.conf'),
  };
  return { executablePath: path.join(folder, 'chromium'), env };
}

function versionOfPackage(): string {
  const entry = createRequire(import.meta.url).resolve(name);
  const packageFile = path.join(entry.slice(0, entry.lastIndexOf(name)), name, 'package.json');
  return JSON.parse(readFileSync(packageFile, 'utf8')).version;
}

/** Others may do the same at this moment, or run it already: only what is complete gets its place. */
async function unpackTo(folder: string): Promise<void> {
  const own = mkdtempSync(`${folder}-`);
  const code = `import { default as browser } from '${name}'; await browser.executablePath();`;
  await promisify(execFile)(process.execPath, ['--input-type=module', '--eval', code], {
    cwd: fileURLToPath(new URL('.', import.meta.url)),
    // The package unpacks into the folder for temporary files, and its libraries only where it believes to need them.
    env: { ...process.env, TMPDIR: own, AWS_LAMBDA_JS_RUNTIME: 'nodejs20.x' },
  });
  writeFileSync(path.join(own, 'fonts.conf'), fontSettings(folder));
  try {
    renameSync(own, folder);
  } catch (error) {
    rmSync(own, { recursive: true });
    if (!existsSync(folder)) throw error;
  }
}

/** Texts look the same on every machine. */
const fontSettings = (folder: string) => `<?xml version="1.0"?>
<!DOCTYPE fontconfig SYSTEM "fonts.dtd">
<fontconfig>
  <dir>${folder}/fonts</dir>
  <cachedir>${folder}/fonts-cache</cachedir>
</fontconfig>
`;
