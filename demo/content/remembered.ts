/** The scenes in which the most famous heroes appear: a battle ground, and the colour of the light. */
export const remembered: Readonly<Record<number, { readonly ground: string; readonly color: string }>> = {
  150101: { ground: 'bronzeBird', color: '#c9963a' },
  110201: { ground: 'halberdGate', color: '#c9963a' },
  140501: { ground: 'snow', color: '#2f9fe0' },
  220101: { ground: 'hanRiver', color: '#3fb873' },
  210201: { ground: 'bridge', color: '#f0872e' },
  230301: { ground: 'ruins', color: '#9fd0ff' },
  240401: { ground: 'skyTerrace', color: '#7a5cf0' },
  340201: { ground: 'warRiver', color: '#f0872e' },
  320301: { ground: 'river', color: '#f0872e' },
  430101: { ground: 'hulao', color: '#d63a2c' },
  450201: { ground: 'palace', color: '#e06aa8' },
};
