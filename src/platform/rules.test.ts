import { expect, test } from "vitest";
import { allowedBackendOrigin } from "./backend-origin";
import { PcmSamples } from "./pcm-samples";
import { centredSquare, withLongestEdge } from "./pictures";

test.each([
  ["https://api.quorvel.com", false, true],
  ["http://localhost:4173", true, true],
  ["http://10.0.2.2:4173/", true, true],
  ["http://localhost:4173", false, false],
  ["http://api.quorvel.com", true, false],
  ["http://localhost.evil.example", true, false],
])("the backend %s, developing: %s, allowed: %s", (origin, developing, allowed) => {
  const read = () => allowedBackendOrigin(origin, developing);
  if (allowed) expect(read()).toBe(origin);
  else expect(read).toThrow("Release builds must use an HTTPS backend");
});

test("samples survive a cut through their middle", () => {
  const samples = new PcmSamples(2);
  expect(samples.push(new Uint8Array([0x00, 0x40, 0x00]))).toBeUndefined();
  expect(samples.push(new Uint8Array([0xc0, 0xff, 0x7f, 0x01]))).toEqual(
    new Float32Array([0.5, -0.5, 32_767 / 32_768]),
  );
  expect(samples.push(new Uint8Array([0x00]))).toBeUndefined();
  expect(samples.rest()).toEqual(new Float32Array([1 / 32_768]));
  expect(samples.rest()).toBeUndefined();
});

test("pictures keep their shape when they shrink, and never grow", () => {
  const sizes = [
    [4000, 3000],
    [3000, 4000],
    [1281, 10],
    [640, 480],
  ].map(([width = 0, height = 0]) => withLongestEdge({ width, height }, 1280));
  expect(sizes.map(({ width, height }) => [width, height])).toEqual([
    [1280, 960],
    [960, 1280],
    [1280, 10],
    [640, 480],
  ]);
  expect(centredSquare({ width: 301, height: 100 })).toEqual({ originX: 100, originY: 0, width: 100, height: 100 });
});
