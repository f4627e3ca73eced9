/*
 * Checks rules that need no page: which backend a build may use, how bytes become samples, and how
 * a square is cut.
 */
import { expect, test } from "vitest";
import { allowedBackendOrigin } from "./backend-origin";
import { PcmSamples } from "./pcm-samples";
import { centredSquare, withShortestEdge } from "./pictures";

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
  // The zero left over from the first push joins 0xc0 as 0xc000, which is -16,384 and so -0.5. The
  // last byte, 0x01, waits for its other half.
  expect(samples.push(new Uint8Array([0xc0, 0xff, 0x7f, 0x01]))).toEqual(
    new Float32Array([0.5, -0.5, 32_767 / 32_768]),
  );
  expect(samples.push(new Uint8Array([0x00]))).toBeUndefined();
  expect(samples.rest()).toEqual(new Float32Array([1 / 32_768]));
  expect(samples.rest()).toBeUndefined();
});

test("a square is cut from the middle of a picture that just covers it", () => {
  // The scale is 512 / 3024, so 4032 becomes 682.67, rounded to 683. Of the 171 too many, half is
  // 85.5, rounded down to 85.
  const size = withShortestEdge({ width: 4032, height: 3024 }, 512);
  expect(size).toEqual({ width: 683, height: 512 });
  expect(centredSquare(size)).toEqual({ originX: 85, originY: 0, width: 512, height: 512 });
});
