/*
 * Builds one receipt and reads it back as latin1, where each byte is one character, so that string
 * positions can stand for the byte offsets in the PDF.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { receipt } from './receipt.ts';

void test('a receipt is a PDF whose table finds every object, whatever its lines hold', () => {
  const { base64PdfStr } = receipt(['Pindahan (RM 5) \\ Café', 'نص']);
  const file = Buffer.from(base64PdfStr, 'base64').toString('latin1');
  assert.ok(file.includes('(Pindahan \\(RM 5\\) \\\\ Café) Tj'));
  assert.ok(file.slice(Number(/startxref\n(\d+)/.exec(file)?.[1])).startsWith('xref'));
  // The table's free entry ends in "65535 f" and does not match, so the first match belongs to
  // object 1.
  const offsets = [...file.matchAll(/^(\d{10}) 00000 n/gm)].map((match) => Number(match[1]));
  offsets.forEach((offset, index) =>
    assert.ok(file.slice(offset).startsWith(`${index + 1} 0 obj`), `object ${index + 1}`),
  );
  assert.equal(offsets.length, 5);
});
