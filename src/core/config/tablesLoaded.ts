/** True once every table of the pack has been read; nothing may ask for a row before. */
export let success = false;

export function setTablesLoaded(loaded: boolean): void {
  success = loaded;
}
