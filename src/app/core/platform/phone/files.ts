import { Files } from '../types';

/** A folder of their own: the rest of the cache is the web view's. */
const FOLDER = 'documents';

const base64 = (content: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve((reader.result as string).split(',')[1] ?? '');
    reader.onerror = () => reject(new Error('The document could not be read.'));
    reader.readAsDataURL(content);
  });

export const files: Files = {
  async writeToCache(name, content) {
    const { Directory, Filesystem } = await import('@capacitor/filesystem');
    const data = await base64(content);
    const place = { path: `${FOLDER}/${name}`, directory: Directory.Cache };
    return (await Filesystem.writeFile({ ...place, data, recursive: true })).uri;
  },

  async clearCache() {
    const { Directory, Filesystem } = await import('@capacitor/filesystem');
    const folder = { path: FOLDER, directory: Directory.Cache, recursive: true };
    // Mostly there is none.
    await Filesystem.rmdir(folder).catch(() => undefined);
  },

  async share(address) {
    const { Share } = await import('@capacitor/share');
    try {
      await Share.share({ files: [address] });
    } catch (error) {
      // Closing the sheet without a choice is no failure.
      if ((error as Error).message !== 'Share canceled') throw error;
    }
  },
};
