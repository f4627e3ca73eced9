import { type DBSchema, type IDBPDatabase, openDB, type StoreNames } from "idb";

/** Gives a database of the browser. Its first use makes it with these tables, and calls `made`. */
export function databaseOf<Tables extends DBSchema>(
  name: string,
  tables: readonly StoreNames<Tables>[],
  made?: () => void,
) {
  let opened: Promise<IDBPDatabase<Tables>> | undefined;
  // A browser may close it at any time, such as while its phone sleeps.
  const forget = () => {
    opened = undefined;
  };
  return () => {
    if (opened) return opened;
    opened = openDB<Tables>(name, 1, {
      upgrade(database) {
        for (const table of tables) database.createObjectStore(table);
        made?.();
      },
      terminated: forget,
    });
    opened.catch(forget);
    return opened;
  };
}
