import { errors, jwtVerify, SignJWT } from 'jose';
import { z } from 'zod';
import type { Caller, Role } from '../http/call';
import type { Project } from '../project';

const TEN_YEARS = 10 * 365 * 24 * 3600;

const now = () => Date.now() / 1000;

const sign = (signingKey: Uint8Array, claims: Record<string, unknown>) =>
  new SignJWT(claims).setProtectedHeader({ alg: 'HS256', typ: 'JWT' }).sign(signingKey);

/** The public and the service key of a project: tokens without a user. */
export const signProjectKey = (signingKey: Uint8Array, slug: string, role: Role) => {
  const issued = Math.floor(now());
  return sign(signingKey, { iss: 'mokara', ref: slug, role, iat: issued, exp: issued + TEN_YEARS });
};

export interface TokenUser {
  id: string;
  email: string;
  user_metadata: unknown;
  app_metadata: unknown;
}

export async function signAccessToken(
  project: Project,
  user: TokenUser,
  sessionId: string,
  life: number,
) {
  const issued = now();
  const expiresAt = Math.floor(issued) + life;
  const token = await sign(project.signingKey, {
    iss: `${project.url}/auth/v1`,
    aud: 'authenticated',
    sub: user.id,
    role: 'authenticated',
    email: user.email,
    session_id: sessionId,
    user_metadata: user.user_metadata,
    app_metadata: user.app_metadata,
    is_anonymous: false,
    iat: issued,
    exp: expiresAt,
  });
  return { token, expiresAt };
}

/** A bearer token that does not count, with the code that the REST dialect gives it. */
export class TokenRefusal extends Error {
  readonly status = 401;
  constructor(
    readonly code: 'PGRST301' | 'PGRST302',
    message: string,
  ) {
    super(message);
  }
}

const claimsShape = z.looseObject({
  role: z.enum(['anon', 'authenticated', 'service_role']),
  iat: z.number().optional(),
  exp: z.number().optional(),
});

const outdated = new WeakMap<Project, number>();

/** For tests: every access token handed out until now has expired; refreshing still works. */
export const expireAccessTokens = (project: Project) => outdated.set(project, now());

const REMEMBERED = 1000;
const verified = new WeakMap<Project, Map<string, Caller>>();

/** A device sends one token for an hour, and checking its signature outlasts a small query. */
async function verify(project: Project, token: string) {
  const known = verified.get(project)?.get(token);
  if (known && Number(known.claims.exp) > now()) return known;
  const { payload } = await jwtVerify(token, project.signingKey, { algorithms: ['HS256'] });
  const claims = claimsShape.parse(payload);
  const caller: Caller = { role: claims.role, claims };
  const all = verified.get(project) ?? new Map();
  if (all.size >= REMEMBERED) all.clear();
  verified.set(project, all.set(token, caller));
  return caller;
}

/** Who asks, by the token after "Bearer": the same object for the same token. */
export async function readCaller(project: Project, token: string): Promise<Caller> {
  try {
    const caller = await verify(project, token);
    const isSession = caller.role === 'authenticated';
    if (isSession && Number(caller.claims.iat) <= (outdated.get(project) ?? 0)) {
      throw new TokenRefusal('PGRST301', 'JWT expired');
    }
    return caller;
  } catch (error) {
    if (error instanceof TokenRefusal) throw error;
    if (error instanceof errors.JWTExpired) throw new TokenRefusal('PGRST301', 'JWT expired');
    throw new TokenRefusal('PGRST301', 'No suitable key or wrong key type');
  }
}
