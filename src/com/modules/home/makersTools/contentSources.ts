/** Where scripts, pictures and tables can come from. */
interface ContentSource {
  readonly name: string;
  /** The address of the content; empty for the build's own. */
  readonly url: string;
}

/** The usual source, and those that the file `.env` names for testers. */
export function contentSources(): ContentSource[] {
  const others = import.meta.env.VITE_TEST_CONTENT_URLS.split(',').filter(Boolean);
  return [
    { name: '使用默认资源', url: '' },
    ...others.map((entry) => {
      const [name = '', url = ''] = entry.trim().split(/\s+/);
      return { name, url };
    }),
  ];
}
