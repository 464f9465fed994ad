using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>Memory on the graphics card that grows to what is written into it.</summary>
sealed unsafe class GpuBuffer(bool holdsIndices, bool changesOften) : IDisposable
{
    uint _id;

    public int Capacity { get; private set; }

    /// <summary>Replaces the contents, and leaves the buffer bound.</summary>
    public void Write<T>(ReadOnlySpan<T> items) where T : unmanaged
    {
        int size = items.Length * sizeof(T);
        if (size > Capacity)
        {
            Dispose();
            Capacity = changesOften ? size * 2 : size;
            _id = holdsIndices
                ? Rlgl.LoadVertexBufferElement(null, Capacity, changesOften)
                : Rlgl.LoadVertexBuffer(null, Capacity, changesOften);
        }

        fixed (T* first = items)
        {
            if (holdsIndices)
                Rlgl.UpdateVertexBufferElements(_id, first, size, 0);
            else
                Rlgl.UpdateVertexBuffer(_id, first, size, 0);
        }
    }

    /// <summary>Feeds one input of the vertex shader from this buffer.</summary>
    public void Feed(uint input, int count, int type, bool normalized, int stride, int offset, bool perInstance = false)
    {
        Rlgl.EnableVertexBuffer(_id);
        Rlgl.SetVertexAttribute(input, count, type, normalized, stride, offset);
        Rlgl.SetVertexAttributeDivisor(input, perInstance ? 1 : 0);
        Rlgl.EnableVertexAttribute(input);
    }

    public void Dispose()
    {
        if (_id != 0)
            Rlgl.UnloadVertexBuffer(_id);
        _id = 0;
    }
}
