/*
 * Checks which replies `bytesOf` decodes from Base64 and which it keeps as text.
 */
import { bytesOf } from './http';

describe('a download on the phone', () => {
  it.each([
    ['a document, in lines', 200, 'application/pdf', 'JVBE\nRsOp\n', '%PDFé'],
    ['a refusal', 404, 'text/html', '<h1>Not here!</h1>', '<h1>Not here!</h1>'],
    ['JSON', 200, 'application/json', { error: 'GONE' }, '{"error":"GONE"}'],
  ])('gives the bytes of %s', async (_, status, type, data, content) => {
    // `atob` skips the line breaks: "JVBE" gives "%PD", "RsOp" gives "F" and the two UTF-8 bytes
    // of "é".
    const bytes = bytesOf({ status, headers: { 'Content-Type': type }, data, url: '' });
    expect([bytes.type, await bytes.text()]).toEqual([type, content]);
  });
});
