/** Gives up the oldest of something that can be made anew; false when there is nothing left to give. */
type MakeRoom = () => Promise<boolean>;

let makeRoom: MakeRoom = async () => false;

/** Says, while modules load, what goes when the device is full. */
export function goesWhenFull(make: MakeRoom): void {
  makeRoom = make;
}

/** Repeats a write that the device refuses, for as long as there may be more room than before. */
export async function withRoom(write: () => Promise<void>): Promise<void> {
  try {
    await write();
  } catch (error) {
    if (!(await makeRoom())) throw error;
    await withRoom(write);
  }
}
