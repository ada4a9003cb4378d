/** Rules as a table holds them, parted by "|" or line breaks, one below the other. */
export const rulesHtml = (text: string): string => text.split(/\||<br\/?>/).join('<br/>');
