namespace Hairpin.Engine;

/// <summary>A colour as it looks on screen, each channel from 0 to 1, alpha not multiplied in.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    public static Color Clear => default;

    /// <summary>From 0xRRGGBB.</summary>
    public static Color Hex(uint rgb, float alpha = 1) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f, alpha);

    /// <summary>Such as E8452C, without its alpha.</summary>
    public string ToHex() => Convert.ToHexString([(byte)(R * 255), (byte)(G * 255), (byte)(B * 255)]);

    /// <summary>From "RRGGBB" or "RRGGBBAA", with or without "#".</summary>
    public static Color Parse(ReadOnlySpan<char> text)
    {
        var bytes = Convert.FromHexString(text.TrimStart('#'));
        if (bytes.Length is not (3 or 4)) throw new FormatException($"\"{text}\" is no colour: write it as RRGGBB.");
        return new(bytes[0] / 255f, bytes[1] / 255f, bytes[2] / 255f, bytes.Length == 4 ? bytes[3] / 255f : 1);
    }

    public static Color Lerp(Color from, Color to, float t) => From(Vector4.Lerp(from.ToVector4(), to.ToVector4(), Maths.Clamp01(t)));

    public static Color From(Vector4 channels) => new(channels.X, channels.Y, channels.Z, channels.W);

    public static Color operator *(Color a, Color b) => From(a.ToVector4() * b.ToVector4());

    public Color WithAlpha(float alpha) => this with { A = alpha };
    public Vector4 ToVector4() => new(R, G, B, A);
}
