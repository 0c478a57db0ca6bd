declare module 'gltf-validator' {
  /** Checks a file; severity 0 is an error and 1 a warning. */
  export function validateBytes(data: Uint8Array): Promise<{
    issues: { messages: { code: string; message: string; severity: number; pointer?: string }[] };
    info: { totalTriangleCount: number };
  }>;
}
