const SCHEME = 'pbkdf2-sha256';
/** About a quarter of a second on a cheap tablet. */
const ROUNDS = 100_000;

const toBase64 = (bytes: Uint8Array) => btoa(String.fromCharCode(...bytes));
const fromBase64 = (text: string) => Uint8Array.from(atob(text), (char) => char.charCodeAt(0));

async function derive(pin: string, salt: Uint8Array<ArrayBuffer>, rounds: number) {
  const digits = new TextEncoder().encode(pin);
  // Browsers offer this on secure pages only; a register opened as http://192.168.… is none.
  if (!crypto.subtle) {
    const [{ pbkdf2Async }, { sha256 }] = await Promise.all([
      import('@noble/hashes/pbkdf2.js'),
      import('@noble/hashes/sha2.js'),
    ]);
    return pbkdf2Async(sha256, digits, salt, { c: rounds, dkLen: 32 });
  }
  const key = await crypto.subtle.importKey('raw', digits, 'PBKDF2', false, ['deriveBits']);
  const parameters = { name: 'PBKDF2', hash: 'SHA-256', salt, iterations: rounds };
  return new Uint8Array(await crypto.subtle.deriveBits(parameters, key, 256));
}

/** The form in which a PIN is kept: scheme, rounds, its own random salt, and the hash. */
export async function hashPin(pin: string): Promise<string> {
  const salt = crypto.getRandomValues(new Uint8Array(16));
  const hash = await derive(pin, salt, ROUNDS);
  return [SCHEME, ROUNDS, toBase64(salt), toBase64(hash)].join('$');
}

export async function isPinCorrect(pin: string, stored: string): Promise<boolean> {
  const [scheme, rounds, salt, hash] = stored.split('$');
  if (scheme !== SCHEME || !salt || !hash) return false;
  return toBase64(await derive(pin, fromBase64(salt), Number(rounds))) === hash;
}
