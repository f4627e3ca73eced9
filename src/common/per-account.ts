/** One instance for each account and the whole run of the app, made when it is first asked for. */
export class PerAccount<Instance extends { forget(): Promise<void> }> {
  readonly #create: (accountId: string) => Instance;
  readonly #instances = new Map<string, Instance>();

  constructor(create: (accountId: string) => Instance) {
    this.#create = create;
  }

  readonly forAccount = (accountId: string): Instance => {
    const instance = this.#instances.get(accountId) ?? this.#create(accountId);
    this.#instances.set(accountId, instance);
    return instance;
  };

  /**
   * Removes what a deleted account left on the device, also when it wasn't used in this run. After that, whatever the
   * device refused, the same address can register again and begins with a new instance.
   */
  readonly forget = async (accountId: string): Promise<void> => {
    const instance = this.forAccount(accountId);
    try {
      await instance.forget();
    } finally {
      if (this.#instances.get(accountId) === instance) this.#instances.delete(accountId);
    }
  };
}
