/**
 * For what comes by itself, such as the footer: a script that got lost on the way is asked for again at the next tap.
 * Firefox asks only once for a script, until the page is loaded anew.
 */
export async function untilLoaded<T>(load: () => Promise<T>): Promise<T> {
  for (;;)
    try {
      return await load();
    } catch (error) {
      console.info('Not loaded >> ', String(error));
      await new Promise((resolve) => addEventListener('click', resolve, { once: true }));
    }
}
