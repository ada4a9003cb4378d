/** Where the most famous are seen while they do what they are remembered for: a fight's ground, and the colour of the light. */
export const remembered: Readonly<Record<number, { readonly ground: string; readonly colour: string }>> = {
  150101: { ground: 'bronzeBird', colour: '#c9963a' },
  110201: { ground: 'halberdGate', colour: '#c9963a' },
  140501: { ground: 'snow', colour: '#2f9fe0' },
  220101: { ground: 'hanRiver', colour: '#3fb873' },
  210201: { ground: 'bridge', colour: '#f0872e' },
  230301: { ground: 'ruins', colour: '#9fd0ff' },
  240401: { ground: 'skyTerrace', colour: '#7a5cf0' },
  340201: { ground: 'warRiver', colour: '#f0872e' },
  320301: { ground: 'river', colour: '#f0872e' },
  430101: { ground: 'hulao', colour: '#d63a2c' },
  450201: { ground: 'palace', colour: '#e06aa8' },
};
