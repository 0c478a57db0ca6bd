import { Cache, FileLoader } from 'three';
import * as v from 'valibot';

// The next pairing's hall is built from the same files: they are loaded once a page.
Cache.enabled = true;

/** Fails with the address when there is no such file, or something else in its place. */
export async function readJson<Schema extends v.GenericSchema>(
  address: URL,
  schema: Schema,
): Promise<v.InferOutput<Schema>> {
  const content = await new FileLoader().setResponseType('json').loadAsync(address.href);
  const { success, output, issues } = v.safeParse(schema, content);
  if (!success) throw new Error(`${address.pathname}: ${issues[0].message}`);
  return output;
}
