using System.Buffers.Binary;

namespace Hairpin.Engine;

/// <summary>The decoder takes a picture whose end is missing, and paints it as far as it goes. The game rather says so.</summary>
static class PictureFormat
{
    static ReadOnlySpan<byte> EndOfPng => [(byte)'I', (byte)'E', (byte)'N', (byte)'D', 0xAE, 0x42, 0x60, 0x82];
    static ReadOnlySpan<byte> EndOfJpeg => [0xFF, 0xD9];

    /// <summary>The bytes of a PNG, WebP or JPEG file, as they are.</summary>
    public static byte[] RequireWhole(byte[] file)
    {
        ReadOnlySpan<byte> bytes = file;
        var isWhole = bytes switch
        {
            [0x89, (byte)'P', ..] => bytes.EndsWith(EndOfPng),
            [(byte)'R', (byte)'I', (byte)'F', (byte)'F', _, _, _, _, ..] =>
                BinaryPrimitives.ReadUInt32LittleEndian(bytes[4..]) + 8 <= bytes.Length,
            _ => bytes.EndsWith(EndOfJpeg),
        };
        return isWhole ? file : throw new InvalidDataException("Its end is missing.");
    }
}
