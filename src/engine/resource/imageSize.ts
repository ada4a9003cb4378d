interface ImageSize {
  width: number;
  height: number;
}

/** Reads the size of a PNG, JPEG or WebP picture from its first bytes; null for anything else. */
export function imageSize(file: ArrayBuffer): ImageSize | null {
  const bytes = new DataView(file);
  if (bytes.byteLength < 30) return null;
  const start = bytes.getUint32(0);
  if (start === 0x89504e47) return { width: bytes.getUint32(16), height: bytes.getUint32(20) };
  if (start >>> 16 === 0xffd8) return jpegSize(bytes);
  if (start === 0x52494646) return webpSize(bytes);
  return null;
}

/** Walks the segments to the frame header, whose kinds are C0 to CF without the three for tables. */
function jpegSize(bytes: DataView): ImageSize | null {
  let at = 2;
  while (at + 9 < bytes.byteLength) {
    const kind = bytes.getUint16(at) & 0xff;
    const isFrame = kind >= 0xc0 && kind <= 0xcf && kind !== 0xc4 && kind !== 0xc8 && kind !== 0xcc;
    if (isFrame) return { width: bytes.getUint16(at + 7), height: bytes.getUint16(at + 5) };
    at += 2 + bytes.getUint16(at + 2);
  }
  return null;
}

function webpSize(bytes: DataView): ImageSize | null {
  switch (bytes.getUint32(12)) {
    case 0x56503820: // 'VP8 '
      return { width: bytes.getUint16(26, true) & 0x3fff, height: bytes.getUint16(28, true) & 0x3fff };
    case 0x5650384c: {
      // 'VP8L': 14 bits each
      const sizes = bytes.getUint32(21, true);
      return { width: (sizes & 0x3fff) + 1, height: ((sizes >>> 14) & 0x3fff) + 1 };
    }
    case 0x56503858: // 'VP8X': 24 bits each
      return { width: (bytes.getUint32(24, true) & 0xffffff) + 1, height: (bytes.getUint32(26, true) >>> 8) + 1 };
    default:
      return null;
  }
}
