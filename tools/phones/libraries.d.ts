// As much of these libraries as is used here: they bring no types.

declare module 'plist' {
  const plist: {
    parse(text: string): Record<string, unknown>;
    build(record: object): string;
  };
  export default plist;
}

declare module 'xcode' {
  interface Project {
    parseSync(): Project;
    /**
     * Returns the project's text and leaves writing the file to the caller.
     */
    writeSync(options: { omitEmptyValues: boolean }): string;
    generateUuid(): string;
    findPBXGroupKey(group: { path: string }): string;
    /**
     * The result is not complete for the two calls below: writeProject first gives it a `uuid` and
     * the group "Resources".
     */
    addFile(path: string, group: string): object;
    addToPbxBuildFileSection(file: object): void;
    addToPbxResourcesBuildPhase(file: object): void;
    pbxResourcesBuildPhaseObj(): { files: { comment: string }[] };
    /**
     * `buildSettings` is optional because the section also holds plain comment strings between the
     * configurations.
     */
    pbxXCBuildConfigurationSection(): Record<string, { buildSettings?: Record<string, unknown> }>;
  }
  const xcode: { project(file: string): Project };
  export default xcode;
}

declare module 'xml2js' {
  export interface Element {
    $: Record<string, string>;
    /**
     * Filled only when the parser is told to keep children explicitly; as an array, only when it
     * also preserves their order.
     */
    $$?: Element[];
    '#name': string;
    _?: string;
  }
  export function parseStringPromise(text: string, options: object): Promise<Element>;
}
