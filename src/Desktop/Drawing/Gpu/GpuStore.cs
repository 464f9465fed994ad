/*
 * Keeps a vertex array with its buffers for each mesh and a texture name for each texture, uploads
 * them when they are first bound, and draws. BeginFrame opens a frame: it resets the counters,
 * applies a changed texture quality and at times frees what has gone unused. Bind marks a copy as
 * used in this frame and uploads the mesh again when its version has changed; drawing goes through
 * it. In software, DrawFronts swaps in a shorter index buffer for one draw.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>The graphics card's copies of meshes and textures. A copy is made when first needed and freed once nobody shows it.</summary>
sealed unsafe class GpuStore
{
    /// <summary>
    /// BeginFrame looks only at every 60th frame, so a copy goes between 301 and 360 frames after
    /// its last use.
    /// </summary>
    const int FramesKept = 300;
    /// <summary>
    /// Checked before an upload and not after, so the last mesh may go beyond it: at 11,999
    /// vertices one more of any size still gets in. Drawing doesn't ask, since what is in view has
    /// to be there, but its uploads count too.
    /// </summary>
    const int VerticesAheadPerFrame = 12_000;

    static readonly Texture White = new(2, 2, [.. Enumerable.Repeat(byte.MaxValue, 2 * 2 * 4)]);

    readonly Dictionary<Mesh, MeshCopy> _meshes = [];
    readonly Dictionary<Texture, (uint Id, long Used)> _textures = [];
    readonly Mipmaps _mipmaps = new();
    readonly List<int> _indices = [];
    int _mipMapLimit;
    long _frame;
    int _uploadedVertices;

    public int MeshCount => _meshes.Count;

    /// <summary>In this frame so far.</summary>
    public int Triangles { get; private set; }

    /// <summary>In this frame so far.</summary>
    public int DrawCalls { get; private set; }

    public void BeginFrame()
    {
        (Triangles, DrawCalls, _uploadedVertices) = (0, 0, 0);
        if (_mipMapLimit != RenderQuality.Current.MipMapLimit)
            LimitTextures();
        if (++_frame % 60 == 0)
            FreeUnused();
    }

    /// <summary>For a mesh that may come into view: uploads it if this frame has room, so that a new road piece arrives in parts.</summary>
    public void Prepare(Mesh mesh)
    {
        // This only keeps the copy alive. If the mesh has changed, the Bind before its next draw
        // uploads it.
        if (_meshes.TryGetValue(mesh, out var copy))
            copy.Used = _frame;
        else if (_uploadedVertices < VerticesAheadPerFrame && mesh.TriangleCount > 0)
            Bind(mesh);
    }

    public void Draw(Mesh mesh) => Draw(mesh, mesh.TriangleCount, instances: 1);

    /// <summary>Draws a mesh whose backs are hidden anyway.</summary>
    /// <param name="eyes">The eye in the mesh's space, once for each instance.</param>
    public void DrawFronts(Mesh mesh, params ReadOnlySpan<Vector3> eyes)
    {
        // The list of fronts is renewed only when the eyes move, not when the mesh changes, so a
        // dynamic mesh is drawn whole.
        if (!Gl.IsSoftware || mesh.IsDynamic)
        {
            Draw(mesh, mesh.TriangleCount, eyes.Length);
            return;
        }
        Bind(mesh);
        var copy = _meshes[mesh];
        // The instances share one list, so a triangle stays in it if any of the eyes may see it.
        DrawBound(copy.ChooseFronts(mesh, eyes, _indices), eyes.Length);
        // The vertex array remembers its index buffer. Without this the next plain Draw would read
        // the short list with the count of the whole mesh.
        copy.ChooseAll();
    }

    public void Draw(Mesh mesh, int triangles, int instances)
    {
        if (triangles == 0)
            return;

        Bind(mesh);
        DrawBound(triangles, instances);
    }

    void DrawBound(int triangles, int instances)
    {
        // 100 triangles in 2 instances read 300 indices and count as 200 triangles and one call.
        Gl.DrawElementsInstanced(Gl.Triangles, triangles * 3, Gl.UnsignedInt, 0, instances);
        Triangles += triangles * instances;
        DrawCalls++;
    }

    public void Bind(Mesh mesh)
    {
        if (!_meshes.TryGetValue(mesh, out var copy))
            _meshes[mesh] = copy = new MeshCopy(mesh.IsDynamic);
        copy.Used = _frame;
        // Comes before Write, which records its buffers and inputs in whichever vertex array is
        // bound.
        Rlgl.EnableVertexArray(copy.Array);
        if (copy.Version == mesh.Version)
            return;

        copy.Write(mesh);
        // Dynamic meshes don't count, or their rewriting would take the room that Prepare has for
        // new ones.
        _uploadedVertices += mesh.IsDynamic ? 0 : mesh.Vertices.Length;
    }

    /// <summary>Without a texture: plain white.</summary>
    public void Bind(Texture? texture)
    {
        texture ??= White;
        var id = _textures.TryGetValue(texture, out var copy) ? copy.Id : Upload(texture);
        _textures[texture] = (id, _frame);
        Rlgl.EnableTexture(id);
    }

    uint Upload(Texture texture)
    {
        uint id;
        // The pixels lie in a buffer that the next texture writes over, which is fine once
        // LoadTexture has handed them to OpenGL.
        fixed (byte* pixels = _mipmaps.Of(texture, out var levels))
            id = Rlgl.LoadTexture(pixels, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, levels);
        var filter = texture.IsFine && Gl.IsSoftware ? Gl.Nearest : Gl.Linear;
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, filter);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, filter | Gl.WithNearestMipmap);
        // LimitTextures runs only when the quality changes, so a texture that comes later gets the
        // present limit here.
        Limit(texture, id);
        return id;
    }

    void LimitTextures()
    {
        _mipMapLimit = RenderQuality.Current.MipMapLimit;
        foreach (var (texture, copy) in _textures)
            Limit(texture, copy.Id);
    }

    /// <summary>Leaves the largest levels out. They stay there, because the frame in which the quality changes has no time for a new copy.</summary>
    void Limit(Texture texture, uint id)
    {
        // The number of the level with a single pixel. A texture of 256x64 has levels 0 to 8, so a
        // limit of 10 becomes 8 and one level is left to show.
        var last = BitOperations.Log2((uint)Math.Max(texture.Width, texture.Height));
        Rlgl.EnableTexture(id);
        Gl.TexParameter(Gl.Texture2D, Gl.TextureBaseLevel, Math.Min(_mipMapLimit, last));
    }

    void FreeUnused()
    {
        // A Dictionary lets entries be removed while it is gone through, so no second list is
        // needed.
        foreach (var (mesh, copy) in _meshes)
        {
            if (_frame - copy.Used > FramesKept && _meshes.Remove(mesh))
                copy.Dispose();
        }
        foreach (var (texture, copy) in _textures)
        {
            if (_frame - copy.Used > FramesKept && _textures.Remove(texture))
                Rlgl.UnloadTexture(copy.Id);
        }
    }

    sealed class MeshCopy(bool isDynamic) : IDisposable
    {
        readonly GpuBuffer _vertices = new(holdsIndices: false, isDynamic);
        readonly GpuBuffer _indices = new(holdsIndices: true, isDynamic);
        (Fronts Found, GpuBuffer Indices)? _fronts;

        public uint Array { get; } = Rlgl.LoadVertexArray();
        public int Version { get; private set; } = -1;
        public long Used { get; set; }

        public void Write(Mesh mesh)
        {
            _indices.Write(mesh.Indices);
            _vertices.Write(mesh.Vertices);
            // The offsets have to follow the layout of Vertex: three floats in bytes 0 to 11,
            // three signed bytes in 12 to 14, a single byte in 15, then two groups of four in 16
            // to 23. Normalized bytes reach the shader as fractions, so 255 becomes 1; the others
            // keep their number.
            _vertices.Feed(0, 3, Gl.Float, normalized: false, sizeof(Vertex), offset: 0);
            _vertices.Feed(1, 3, Gl.Byte, normalized: true, sizeof(Vertex), offset: 12);
            _vertices.Feed(2, 4, Gl.UnsignedByte, normalized: false, sizeof(Vertex), offset: 16);
            _vertices.Feed(3, 4, Gl.UnsignedByte, normalized: true, sizeof(Vertex), offset: 20);
            _vertices.Feed(7, 1, Gl.UnsignedByte, normalized: false, sizeof(Vertex), offset: 15);
            Version = mesh.Version;
        }

        /// <summary>The next draw shows only the triangles that face an eye. Returns how many they are.</summary>
        /// <param name="indices">Room to write in.</param>
        public int ChooseFronts(Mesh mesh, ReadOnlySpan<Vector3> eyes, List<int> indices)
        {
            var (fronts, buffer) = _fronts ??= (new Fronts(mesh), new GpuBuffer(holdsIndices: true, changesOften: true));
            if (fronts.HoldFor(eyes))
            {
                buffer.Bind();
            }
            else
            {
                // The list is shared by all copies and holds these triangles only until the next
                // search; the buffer is what keeps them for later frames.
                fronts.Find(eyes, indices);
                buffer.Write<int>(CollectionsMarshal.AsSpan(indices));
            }
            return fronts.Count;
        }

        public void ChooseAll() => _indices.Bind();

        public void Dispose()
        {
            Rlgl.UnloadVertexArray(Array);
            _fronts?.Indices.Dispose();
            _vertices.Dispose();
            _indices.Dispose();
        }
    }
}
