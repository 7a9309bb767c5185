import { afterEach, expect, test, vi } from 'vitest';
import { saveOrShareFile } from './save-file';

const share = vi.fn(async () => {});
const writeFile = vi.fn(async () => ({ uri: 'file:///docs/ventas.xlsx' }));

/** An Android app, whose reader of files gives "hola" in base64. */
function startPhone() {
  const plugins = {
    Filesystem: { writeFile },
    Share: { share },
  };
  vi.stubGlobal('window', {});
  vi.stubGlobal('phoneShell', { platform: 'android', plugins });
  class Reader {
    result = '';
    onload = () => {};
    readAsDataURL() {
      this.result = 'data:text/plain;base64,aG9sYQ==';
      this.onload();
    }
  }
  vi.stubGlobal('FileReader', Reader);
}
afterEach(() => vi.unstubAllGlobals());

test('a phone keeps the file among its documents and offers to share it', async () => {
  startPhone();
  await saveOrShareFile(new Blob(['hola']), 'ventas.xlsx');
  expect(writeFile).toHaveBeenCalledWith(
    expect.objectContaining({ path: 'ventas.xlsx', data: 'aG9sYQ==' }),
  );
  expect(share).toHaveBeenCalledWith(
    expect.objectContaining({ title: 'ventas.xlsx', files: ['file:///docs/ventas.xlsx'] }),
  );
});

test.each([
  ['Share dismissed', true],
  ['Share canceled', true],
  ['The user cancelled it', true],
  ['No app can open this', false],
])('a share that ends with "%s" is no failure: %s', async (message, isFine) => {
  startPhone();
  share.mockRejectedValueOnce(new Error(message));
  const saving = saveOrShareFile(new Blob(['hola']), 'ventas.xlsx').then(
    () => true,
    () => false,
  );
  expect(await saving).toBe(isFine);
});
