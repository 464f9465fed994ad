using System.Runtime.InteropServices;

namespace Hairpin.Engine;

/// <summary>A corner of a mesh: 24 bytes that go to the graphics card as they are.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public Vector3 Position;

    sbyte _normalX, _normalY, _normalZ;

    /// <summary>On props: how this corner moves by itself, which scenery.vert tells; <see cref="U"/> and <see cref="V"/> then say how far.</summary>
    public byte Motion;

    /// <summary>Which of the mesh's materials this corner has. On scenery: which colour of the palette.</summary>
    public byte Slot;

    /// <summary>On scenery: the palette colour that <see cref="Slot"/> is mixed with.</summary>
    public byte SecondSlot;

    /// <summary>The place in the material's texture, on scenery in its lightmap: 0 to 255, from its left and from its top.</summary>
    public byte U, V;

    /// <summary>What these mean depends on the <see cref="Shading"/>.</summary>
    public byte R, G, B, A;

    public Vertex(Vector3 position, Vector3 normal, Color color, int slot = 0)
    {
        Position = position;
        Normal = normal;
        Color = color;
        Slot = SecondSlot = (byte)slot;
    }

    public Vector3 Normal
    {
        readonly get => new Vector3(_normalX, _normalY, _normalZ) / 127;
        set => (_normalX, _normalY, _normalZ) = (Signed(value.X), Signed(value.Y), Signed(value.Z));
    }

    public Color Color
    {
        readonly get => new(R / 255f, G / 255f, B / 255f, A / 255f);
        set => (R, G, B, A) = (Unsigned(value.R), Unsigned(value.G), Unsigned(value.B), Unsigned(value.A));
    }

    static sbyte Signed(float value) => (sbyte)MathF.Round(Math.Clamp(value, -1, 1) * 127);

    static byte Unsigned(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
}
