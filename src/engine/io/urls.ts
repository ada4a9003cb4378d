const hasOwnRoot = /^(\/|[a-z][a-z\d+.-]*:)/i;

/** Turns the paths that code and content use into addresses to fetch from. */
class Urls {
  /** Put in front of relative paths; ends in "/" unless empty. */
  root = '';
  /** Version of each file by its path. A path without one has no entry, or null. */
  readonly versions = new Map<string, string | null>();

  /** The address of a path. Paths that begin with "/" and whole addresses keep their own root. */
  format(path: string): string {
    const formatted = this.customFormat(path);
    return hasOwnRoot.test(path) ? formatted : this.root + formatted;
  }

  /** Adds the version, so that a changed file is fetched anew and an unchanged one comes from the cache. */
  customFormat = (path: string): string => {
    const version = this.versions.get(path);
    return version ? `${path}?v=${version}` : path;
  };
}

export const urls = new Urls();
