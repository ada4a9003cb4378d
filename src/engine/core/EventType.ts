/** Names of the events that nodes, controls and the stage raise. */
export const EventType = {
  MOUSE_DOWN: 'mousedown',
  MOUSE_UP: 'mouseup',
  MOUSE_MOVE: 'mousemove',
  MOUSE_OVER: 'mouseover',
  MOUSE_OUT: 'mouseout',
  MOUSE_WHEEL: 'mousewheel',
  CLICK: 'click',
  KEY_DOWN: 'keydown',
  KEY_UP: 'keyup',

  /** On the stage: there was a click somewhere, whoever keeps it from its parents. */
  TAP: 'tap',
  /** On the stage: the window changed. */
  RESIZE: 'resize',
  /** On the stage and on text inputs. */
  FOCUS: 'focus',
  BLUR: 'blur',
  /** On the stage: the window gained or lost the focus. */
  FOCUS_CHANGE: 'focuschange',
  /** On the stage: the page was hidden or shown again. */
  VISIBILITY_CHANGE: 'visibilitychange',

  /** The node has another size. */
  RESIZED: 'resized',
  /** The node left its parent; `destroyed` tells whether for good. */
  REMOVED: 'removed',
  /** The node came under the stage or left it, at any depth. */
  DISPLAY: 'display',
  UNDISPLAY: 'undisplay',

  CHANGE: 'change',
  /** The player has chosen an entry, maybe the same as before. */
  SELECT: 'select',
  INPUT: 'input',
  ENTER: 'enter',
  LOADED: 'loaded',
  COMPLETE: 'complete',
  ERROR: 'error',
  STOPPED: 'stopped',
  LABEL: 'label',
  LINK: 'link',
  OPEN: 'open',
  CLOSE: 'close',
  /** Scrolling by hand began or came to rest. */
  START: 'start',
  END: 'end',
} as const;

/** A listener of one of these makes its node take pointer input. */
export const pointerEvents: ReadonlySet<string> = new Set([
  EventType.MOUSE_DOWN,
  EventType.MOUSE_UP,
  EventType.MOUSE_MOVE,
  EventType.MOUSE_OVER,
  EventType.MOUSE_OUT,
  EventType.MOUSE_WHEEL,
  EventType.CLICK,
]);
