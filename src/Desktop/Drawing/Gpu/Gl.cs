/*
 * Looks up OpenGL functions by name in the system's library and holds them as unmanaged pointers
 * for the drawing code to call. The renderer's name decides IsSoftware, which switches on the
 * extra work for drawing on the processor: StartOnPixels and BindFramebuffer then leave a fence
 * with Fences behind the commands given so far. All of this is set up when the class is first
 * used, and asking for the renderer's name needs a current OpenGL context.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>The few OpenGL functions that Raylib doesn't pass on. Usable once the window is open.</summary>
static unsafe class Gl
{
    public const int Byte = 0x1400, UnsignedByte = 0x1401, UnsignedInt = 0x1405, Float = 0x1406;
    public const int Triangles = 4, ClipDistance0 = 0x3000, AnySamplesPassed = 0x8C2F, QueryResult = 0x8866, QueryResultAvailable = 0x8867;
    /// <summary>
    /// Framebuffer binds for reading and drawing at once; the next two set only one side each,
    /// which a copy from one to another needs.
    /// </summary>
    public const int Framebuffer = 0x8D40, ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9, Renderbuffer = 0x8D41;
    public const int ColorAttachment = 0x8CE0, DepthAttachment = 0x8D00, Rgba8 = 0x8058, Depth24 = 0x81A6, DepthComponent = 0x1902;
    public const int ColorBit = 0x4000, DepthBit = 0x0100, One = 1, OneMinusSourceAlpha = 0x0303;
    /// <summary>
    /// WithNearestMipmap is no filter by itself but a bit to add to one: Linear | WithNearestMipmap
    /// is 0x2601 | 0x0100 = 0x2701, which smooths within the one level that fits best.
    /// </summary>
    public const int Texture2D = 0x0DE1, TextureBaseLevel = 0x813C, Nearest = 0x2600, Linear = 0x2601, WithNearestMipmap = 0x0100;
    public const int VertexBuffer = 0x8892, IndexBuffer = 0x8893, StreamDraw = 0x88E0, StaticDraw = 0x88E4, CommandsComplete = 0x9117;
    const int RendererName = 0x1F01;

    /// <summary>
    /// Has to stand above the function pointers: static fields are filled from top to bottom, and
    /// each Find below reads this handle.
    /// </summary>
    static readonly nint Library = NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "opengl32.dll"
        : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
        : "libGL.so.1");

    /// <summary>
    /// Flush only sees to it that the commands given so far get started, while Finish also waits
    /// until they are done.
    /// </summary>
    public static readonly delegate* unmanaged<void> Flush = (delegate* unmanaged<void>)Find("glFlush");
    public static readonly delegate* unmanaged<void> Finish = (delegate* unmanaged<void>)Find("glFinish");
    public static readonly delegate* unmanaged<int, void> Enable = (delegate* unmanaged<int, void>)Find("glEnable");
    public static readonly delegate* unmanaged<int, void> Disable = (delegate* unmanaged<int, void>)Find("glDisable");
    public static readonly delegate* unmanaged<int, int, void> BlendFunc = (delegate* unmanaged<int, int, void>)Find("glBlendFunc");

    /// <summary>
    /// The nint is an offset in bytes into the bound index buffer, not an address, so a vertex
    /// array with its index buffer has to be bound before the call.
    /// </summary>
    public static readonly delegate* unmanaged<int, int, int, nint, int, void> DrawElementsInstanced =
        (delegate* unmanaged<int, int, int, nint, int, void>)Find("glDrawElementsInstanced");

    public static readonly delegate* unmanaged<int, uint*, void> GenBuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenBuffers");
    public static readonly delegate* unmanaged<int, uint, void> BindBuffer = (delegate* unmanaged<int, uint, void>)Find("glBindBuffer");

    /// <summary>
    /// The nint is a size in bytes, not in items. The call replaces the whole contents of the
    /// buffer that is bound to the target.
    /// </summary>
    public static readonly delegate* unmanaged<int, nint, void*, int, void> BufferData =
        (delegate* unmanaged<int, nint, void*, int, void>)Find("glBufferData");

    public static readonly delegate* unmanaged<int, uint*, void> GenQueries = (delegate* unmanaged<int, uint*, void>)Find("glGenQueries");
    public static readonly delegate* unmanaged<int, uint, void> BeginQuery = (delegate* unmanaged<int, uint, void>)Find("glBeginQuery");
    public static readonly delegate* unmanaged<int, void> EndQuery = (delegate* unmanaged<int, void>)Find("glEndQuery");

    /// <summary>
    /// Asking for QueryResult waits until the count is ready; QueryResultAvailable tells without
    /// waiting whether it is.
    /// </summary>
    public static readonly delegate* unmanaged<uint, int, uint*, void> GetQueryObject =
        (delegate* unmanaged<uint, int, uint*, void>)Find("glGetQueryObjectuiv");

    public static readonly delegate* unmanaged<int, uint*, void> GenRenderbuffers =
        (delegate* unmanaged<int, uint*, void>)Find("glGenRenderbuffers");

    public static readonly delegate* unmanaged<int, uint*, void> DeleteRenderbuffers =
        (delegate* unmanaged<int, uint*, void>)Find("glDeleteRenderbuffers");

    public static readonly delegate* unmanaged<int, uint, void> BindRenderbuffer =
        (delegate* unmanaged<int, uint, void>)Find("glBindRenderbuffer");

    public static readonly delegate* unmanaged<int, int, int, int, int, void> RenderbufferStorageMultisample =
        (delegate* unmanaged<int, int, int, int, int, void>)Find("glRenderbufferStorageMultisample");

    public static readonly delegate* unmanaged<int, int, int, uint, void> FramebufferRenderbuffer =
        (delegate* unmanaged<int, int, int, uint, void>)Find("glFramebufferRenderbuffer");

    /// <summary>
    /// The first four numbers are the corners to read from, the next four those to write to, then
    /// come the bits to copy and the filter. Depth can only be copied with Nearest.
    /// </summary>
    public static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void> BlitFramebuffer =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void>)Find("glBlitFramebuffer");

    public static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> TexImage2D =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)Find("glTexImage2D");

    public static readonly delegate* unmanaged<int, int, int, void> TexParameter =
        (delegate* unmanaged<int, int, int, void>)Find("glTexParameteri");

    public static readonly delegate* unmanaged<int, uint*, void> GenTextures = (delegate* unmanaged<int, uint*, void>)Find("glGenTextures");

    /// <summary>
    /// The second argument has to be 0. Each fence lives until its handle is given to DeleteSync.
    /// </summary>
    public static readonly delegate* unmanaged<int, int, nint> FenceSync = (delegate* unmanaged<int, int, nint>)Find("glFenceSync");
    public static readonly delegate* unmanaged<nint, void> DeleteSync = (delegate* unmanaged<nint, void>)Find("glDeleteSync");

    /// <summary>The name of the graphics card.</summary>
    public static string Device { get; } =
        Marshal.PtrToStringUTF8(((delegate* unmanaged<int, nint>)Find("glGetString"))(RendererName)) ?? "";

    /// <summary>There is no graphics card: the processor draws.</summary>
    public static bool IsSoftware { get; } =
        ((string[])["llvmpipe", "softpipe", "Software", "Basic Render"]).Any(name => Device.Contains(name, StringComparison.Ordinal));

    /// <summary>Software OpenGL places corners on this thread and fills pixels on the others, but only once it is told to begin.</summary>
    public static void StartOnPixels()
    {
        // With a graphics card this does nothing, so callers need not ask first.
        if (!IsSoftware) return;

        Flush();
        Fences.Keep();
    }

    public static void BindFramebuffer(int target, uint buffer)
    {
        // A change of target ends a part of the picture, so its fence is made before the switch.
        // Binding through Rlgl directly would leave that fence out.
        Fences.Keep();
        Rlgl.BindFramebuffer((uint)target, buffer);
    }

    /// <summary>
    /// The library exports the older functions itself, and newer ones may have to be asked for
    /// through the system's look-up function. On Windows glFlush is such an export, while
    /// glGenBuffers comes from wglGetProcAddress, which answers only while a context is current.
    /// </summary>
    static nint Find(string name)
    {
        if (NativeLibrary.TryGetExport(Library, name, out var function)) return function;

        var lookUp = NativeLibrary.GetExport(Library, OperatingSystem.IsWindows() ? "wglGetProcAddress" : "glXGetProcAddress");
        // The look-up reads a C string, so the name gets a closing zero byte and stays pinned
        // during the call.
        fixed (byte* text = System.Text.Encoding.ASCII.GetBytes(name + '\0'))
            return ((delegate* unmanaged<byte*, nint>)lookUp)(text);
    }
}
