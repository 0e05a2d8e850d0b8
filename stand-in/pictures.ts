import { crc32, deflateSync } from 'node:zlib';

type Shape = (x: number, y: number) => boolean;

/** Shapes on a field from -1 to 1, y downwards, each with its colour. */
const shapes: Record<string, [colour: number, shape: Shape]> = {
  moon: [0x1f3a93, (x, y) => x * x + y * y < 0.5 && (x - 0.3) ** 2 + y * y > 0.35],
  heart: [0xc0392b, (x, y) => (2 * x * x + 2 * y * y - 1) ** 3 + 5 * x * x * y ** 3 < 0],
  house: [0x1e8449, (x, y) => (y > 0 ? Math.abs(x) < 0.45 && y < 0.6 : Math.abs(x) < y + 0.7)],
  flower: [0xaf4bce, (x, y) => Math.hypot(x, y) < 0.5 + 0.2 * Math.cos(5 * Math.atan2(y, x))],
  ring: [0xb9770e, (x, y) => Math.abs(Math.hypot(x, y) - 0.5) < 0.15],
  diamond: [0x117a8b, (x, y) => Math.abs(x) + Math.abs(y) < 0.75],
  window: [
    0x7b241c,
    (x, y) =>
      Math.max(Math.abs(x), Math.abs(y)) < 0.65 && Math.min(Math.abs(x), Math.abs(y)) > 0.08,
  ],
  stripes: [
    0x4a235a,
    (x, y) => Math.abs(x) < 0.7 && Math.abs(y) < 0.5 && Math.floor(y * 5) % 2 === 0,
  ],
  hourglass: [0x515a5a, (x, y) => Math.abs(x) < Math.abs(y) && Math.abs(y) < 0.7],
  hill: [0x6e7b00, (x, y) => y < 0.6 && y > 0.6 - 1.2 * Math.cos(1.7 * x) && Math.abs(x) < 0.92],
  chess: [0x2e4053, (x, y) => (Math.floor(x * 3) + Math.floor(y * 3)) % 2 === 0],
  drop: [0x2874a6, (x, y) => (y < 0 ? Math.abs(x) < 0.5 * (y + 0.8) : Math.hypot(x, y) < 0.4)],
};

/** Base64 of a PNG of two colours: the shape in white on its own colour. Width (a multiple of 8) and height are below 256. */
export function draw(colour: number, shape: Shape, width = 96, height = width): string {
  const row = 1 + width / 8;
  const pixels = Buffer.alloc(row * height);
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++)
      if (shape((2 * x) / width - 1, (2 * y) / height - 1))
        pixels[y * row + 1 + (x >> 3)] |= 0x80 >> (x & 7);

  const chunk = (type: string, data: Buffer): Buffer => {
    const body = Buffer.concat([Buffer.from(type), data]);
    const frame = Buffer.alloc(8);
    frame.writeUInt32BE(data.length, 0);
    frame.writeUInt32BE(crc32(body), 4);
    return Buffer.concat([frame.subarray(0, 4), body, frame.subarray(4)]);
  };
  const header = Buffer.from([0, 0, 0, width, 0, 0, 0, height, 1, 3, 0, 0, 0]);
  const palette = Buffer.from([colour >> 16, (colour >> 8) & 255, colour & 255, 255, 255, 255]);
  return Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
    chunk('IHDR', header),
    chunk('PLTE', palette),
    chunk('IDAT', deflateSync(pixels)),
    chunk('IEND', Buffer.alloc(0)),
  ]).toString('base64');
}

/** The security pictures that a depositor can choose from: Base64 of a PNG, by key. */
export const pictures: Record<string, string> = Object.fromEntries(
  Object.entries(shapes).map(([key, [colour, shape]]) => [key, draw(colour, shape)]),
);
