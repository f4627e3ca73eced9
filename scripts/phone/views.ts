type Props = Record<string, unknown>;

/** A view as the script describes it. */
type View = { tag: number; kind: string; props: Props; handle: unknown; children: View[] };

type OnEvent = (handle: unknown, type: string, event: Props) => void;

/** In place of a phone's views: keeps the tree that the script describes, draws nothing, and has one finger. */
export class Views {
  #shown: View[] = [];
  #onEvent: OnEvent = () => {};
  readonly #loaded = new Set<number>();
  readonly #onFault: (error: unknown) => void;
  #places = new Map<number, string>();

  constructor(onFault: (error: unknown) => void) {
    this.#onFault = onFault;
  }

  /** What React's renderer calls. */
  readonly manager = {
    createNode: (tag: number, kind: string, _root: number, props: Props | null, handle: unknown): View => {
      return { tag, kind, props: props ?? {}, handle, children: [] };
    },
    cloneNodeWithNewChildren: (view: View, children: View[] = []): View => ({ ...view, children }),
    cloneNodeWithNewProps: (view: View, props: Props): View => ({ ...view, props: { ...view.props, ...props } }),
    cloneNodeWithNewChildrenAndProps: (view: View, children: View[], props: Props): View => {
      return { ...view, props: { ...view.props, ...props }, children };
    },
    appendChild: (parent: View, child: View) => void parent.children.push(child),
    createChildSet: (): View[] => [],
    appendChildToSet: (views: View[], child: View) => void views.push(child),
    completeRoot: (_root: number, views: View[]) => {
      this.#shown = views;
      this.#followFields(views);
      setImmediate(() => this.#loadPictures(this.#shown));
    },
    registerEventHandler: (handler: OnEvent) => {
      this.#onEvent = handler;
    },
    setIsJSResponder() {},
  };

  /** What reads so, for eyes or for a screen reader: the button around it, if there is one. */
  find(text: string, views = this.#shown, around?: View): View | undefined {
    for (const view of views) {
      const button = view.props.focusable ? view : around;
      const found = this.find(text, view.children, button) ?? (nameOf(view) === text ? (button ?? view) : undefined);
      if (found) return found;
    }
    return undefined;
  }

  /** Everything that can be read, in the order of the screen. */
  read(views = this.#shown): string[] {
    return views.flatMap((view) => (nameOf(view) ? [nameOf(view)] : this.read(view.children)));
  }

  touch(view: View, type: "topTouchStart" | "topTouchEnd"): void {
    const touch = { identifier: 0, target: view.tag, pageX: 10, pageY: 10, timestamp: performance.now() };
    const touches = type === "topTouchStart" ? [touch] : [];
    this.#onEvent(view.handle, type, { ...touch, touches, changedTouches: [touch], targetTouches: touches });
  }

  /** A field that gets another view around it is taken out of the window and put back, which closes the keyboard. */
  #followFields(views: View[]): void {
    const places = new Map(placesOf(views));
    for (const [tag, place] of places) {
      if (place !== (this.#places.get(tag) ?? place)) this.#onFault(new Error("A field is taken out of the window."));
    }
    this.#places = places;
  }

  #loadPictures(views: View[]): void {
    for (const view of views) {
      if (view.props.shouldNotifyLoadEvents && !this.#loaded.has(view.tag)) {
        this.#loaded.add(view.tag);
        this.#onEvent(view.handle, "topLoad", { source: {} });
      }
      this.#loadPictures(view.children);
    }
  }
}

function nameOf({ kind, props, children }: View): string {
  const text = kind === "RCTText" ? children.map((part) => part.props.text ?? nameOf(part)).join("") : "";
  return String(props.accessibilityLabel ?? text);
}

/** Each field, and the views with touch handlers around it: Android may leave out a view without any. */
function placesOf(views: View[], around = ""): [tag: number, place: string][] {
  return views.flatMap(({ tag, kind, props, children }) => {
    const made =
      props.display !== "contents" && Object.keys(props).some((name) => touchHandler.test(name) && props[name]);
    const place = made ? `${around} ${tag}` : around;
    return kind === "AndroidTextInput" ? [[tag, around]] : placesOf(children, place);
  });
}

const touchHandler = /^on(StartShould|MoveShould|Responder|Touch)/;
