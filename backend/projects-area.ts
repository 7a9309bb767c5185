/*
 * Lets the holder of the registry's service key create a project over HTTP and returns its address
 * and keys.
 */
import { z } from 'zod';
import { REGISTRY } from './functions/area';
import { json, Refusal } from './http/answers';
import type { Area } from './http/call';
import { readJson } from './http/json-body';
import type { Projects } from './projects';

/** For the owner of the installation, whom the registry's service key proves. */
export const projectsArea =
  (projects: Projects): Area =>
  async (call) => {
    // Both conditions count: another project's service key has the right role but the wrong slug.
    if (call.project.slug !== REGISTRY || call.caller.role !== 'service_role') {
      throw new Refusal(403, { code: '403', message: "This takes the registry's service key." });
    }
    // Other methods pass the key check first, so a GET can tell whether a key is accepted without
    // creating anything.
    if (call.method !== 'POST') return json(200, {});
    const { slug } = await readJson(call, z.object({ slug: z.string() }));
    const { url, publicKey, serviceKey } = await projects.create(slug).catch((error: Error) => {
      throw new Refusal(400, { code: '400', message: error.message });
    });
    return json(201, { slug, url, publicKey, serviceKey });
  };
