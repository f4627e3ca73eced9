import { ChatScroll } from "../../chat/list/chat-scroll";
import { Store } from "../../common/store";

/** Scrolls the messages, and knows whether the one that says what the conversation is about is out of sight. */
export class ContextInView {
  readonly contextHidden = new Store(false);
  readonly scroll = new ChatScroll(() => this.#look());
  #context: string | undefined;

  follow(context: string | undefined): void {
    this.#context = context;
    this.#look();
  }

  #look(): void {
    this.contextHidden.set(this.#context !== undefined && !this.scroll.inSight(this.#context));
  }
}
