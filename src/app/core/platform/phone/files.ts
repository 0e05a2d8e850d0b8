import { Files } from '../types';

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
    return (await Filesystem.writeFile({ path: name, data, directory: Directory.Cache })).uri;
  },

  async removeFromCache(name) {
    const { Directory, Filesystem } = await import('@capacitor/filesystem');
    await Filesystem.deleteFile({ path: name, directory: Directory.Cache });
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
