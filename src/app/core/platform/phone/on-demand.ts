type Asynchronous<T> = { [K in keyof T]: (...values: never[]) => Promise<unknown> };

/** An ability whose plug-ins load with its first use: the first screen does not wait for them. */
export const onDemand = <T extends Asynchronous<T>>(load: () => Promise<T>): T =>
  new Proxy({} as T, {
    get:
      (_, name) =>
      async (...values: never[]) =>
        (await load())[name as keyof T](...values),
  });
