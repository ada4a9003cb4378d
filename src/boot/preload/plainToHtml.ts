/** Texts of the operator come with line feeds and half-escaped markup. */
export function plainToHtml(text: string): string {
  return text
    .replace(/\n|&lt;br\/&gt;/g, '<br/>')
    .replaceAll('&lt;', '<')
    .replaceAll('&gt;', '>');
}
