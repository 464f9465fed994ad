using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>
/// Memory on the graphics card. It keeps its name whatever is written into it: a mesh whose inputs are often pointed elsewhere makes
/// the software driver compile its shader anew.
/// </summary>
sealed unsafe class GpuBuffer(bool holdsIndices, bool changesOften) : IDisposable
{
    readonly uint _id = NewBuffer();

    int Target => holdsIndices ? Gl.IndexBuffer : Gl.VertexBuffer;

    /// <summary>Takes fresh memory each time, so that nobody waits for a draw that still reads the old.</summary>
    public void Write<T>(ReadOnlySpan<T> items) where T : unmanaged
    {
        Bind();
        fixed (T* first = items)
            Gl.BufferData(Target, items.Length * sizeof(T), first, changesOften ? Gl.StreamDraw : Gl.StaticDraw);
    }

    /// <summary>Makes it the one that is written, or that the next draws take their triangles from.</summary>
    public void Bind() => Gl.BindBuffer(Target, _id);

    /// <summary>Feeds one input of the vertex shader from this buffer.</summary>
    public void Feed(uint input, int count, int type, bool normalized, int stride, int offset, bool perInstance = false)
    {
        Rlgl.EnableVertexBuffer(_id);
        Rlgl.SetVertexAttribute(input, count, type, normalized, stride, offset);
        Rlgl.SetVertexAttributeDivisor(input, perInstance ? 1 : 0);
        Rlgl.EnableVertexAttribute(input);
    }

    public void Dispose() => Rlgl.UnloadVertexBuffer(_id);

    static uint NewBuffer()
    {
        uint id;
        Gl.GenBuffers(1, &id);
        return id;
    }
}
