import { makeDepositors } from './depositors.ts';
import { features } from './features.ts';
import type { World } from './world.ts';

const worlds = new Map<string, World>();

/** Each state has a world of its own, so that tests can run side by side. */
export function worldOf(state: string): World {
  const world = worlds.get(state) ?? newWorld();
  worlds.set(state, world);
  return world;
}

function newWorld(): World {
  const people = [makeDepositors(), ...features.map(({ people }) => people?.() ?? {})];
  const world = {
    depositors: Object.fromEntries(
      people
        .flatMap((some) => Object.entries(some))
        .map(([name, person]) => [name, { ...person, transactions: [] }]),
    ),
    latestVersion: '1.0.0',
    devices: new Map(),
    sessions: new Map(),
    openLogins: new Map(),
    visitors: new Map(),
    tacs: new Map(),
    openTransactions: new Map(),
    // The features fill in the rest.
  } as unknown as World;
  for (const { firstData } of features) firstData?.(world, Object.values(world.depositors));
  return world;
}
