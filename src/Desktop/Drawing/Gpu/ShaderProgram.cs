/*
 * Compiles a pair of shader files and makes them the shader that draws. Use comes first: it
 * compiles on the first call, enables the shader, sets the drawing state that its Layering asks
 * for and lets the view set camera and light. The Set methods then write values by name into the
 * shader that is enabled, so they belong after Use of the same program and before the draw.
 */
using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>How what a shader draws meets what is already there.</summary>
enum Layering
{
    /// <summary>Hides what is behind it.</summary>
    Solid,

    /// <summary>Fills only what nothing solid has filled; both sides show.</summary>
    Behind,

    /// <summary>Blended, its alpha multiplied in; both sides show.</summary>
    SeeThrough,
}

/// <summary>A pair of files in content/shaders, compiled when first used.</summary>
sealed unsafe class ShaderProgram(string vertexFile, string fragmentFile, Layering layering, params string[] defines)
{
    /// <summary>
    /// Shared by all programs, so light.glsl and vertex.glsl are read from disk only once.
    /// </summary>
    static readonly Dictionary<string, string> Files = [];

    readonly Dictionary<string, int> _locations = [];
    Shader _shader;
    (View? View, long Frame) _lit;

    /// <summary>The palette whose colours it holds.</summary>
    public Palette? Palette { get; set; }

    /// <summary>Makes this the shader that draws, with the view's camera and light.</summary>
    public ShaderProgram Use(View view)
    {
        if (_shader.Id == 0) Compile();
        Rlgl.EnableShader(_shader.Id);
        ApplyLayering();
        // A shader keeps its values while others draw, so they are set again only when the view or
        // its frame is not that of the last Use.
        if (_lit != (view, view.Frame)) view.Light(this);
        _lit = (view, view.Frame);
        return this;
    }

    public void Set(string name, int value) => Set(name, &value, ShaderUniformDataType.Int);
    public void Set(string name, float value) => Set(name, &value, ShaderUniformDataType.Float);
    public void Set(string name, Vector2 value) => Set(name, &value, ShaderUniformDataType.Vec2);
    public void Set(string name, Vector3 value) => Set(name, &value, ShaderUniformDataType.Vec3);
    public void Set(string name, Vector4 value) => Set(name, &value, ShaderUniformDataType.Vec4);

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values)
            Set(name, first, ShaderUniformDataType.Vec4, values.Length);
    }

    // Raylib keeps its matrices the other way round.
    public void Set(string name, in Matrix4x4 value) => Rlgl.SetUniformMatrix(Locate(name), Matrix4x4.Transpose(value));

    void Set(string name, void* value, ShaderUniformDataType type, int count = 1)
    {
        // The location is -1 if the compiled shader has no such value, for example because the
        // compiler dropped it as unused. Such a name is passed over, and so is an empty span.
        if (Locate(name) is >= 0 and var location && count > 0) Rlgl.SetUniform(location, value, (int)type, count);
    }

    int Locate(string name)
    {
        if (!_locations.TryGetValue(name, out var location)) _locations[name] = location = Raylib.GetShaderLocation(_shader, name);
        return location;
    }

    /// <summary>
    /// These states belong to OpenGL and not to the shader, so each is set either way, or it would
    /// stay as the last program left it.
    /// </summary>
    void ApplyLayering()
    {
        if (layering == Layering.Solid)
        {
            Rlgl.EnableDepthMask();
            Rlgl.EnableBackfaceCulling();
        }
        else
        {
            Rlgl.DisableDepthMask();
            Rlgl.DisableBackfaceCulling();
        }

        if (layering == Layering.SeeThrough) Rlgl.EnableColorBlend();
        else Rlgl.DisableColorBlend();
    }

    void Compile()
    {
        var sun = Atmosphere.SunDirection;
        // GLSL wants #version first, and the defines have to precede the code that asks for them.
        // The invariant format keeps the decimal point: with a comma, 0.5 would turn into two
        // numbers, 0 and 5.
        var head = $"#version 330\n{string.Concat(defines.Select(name => $"#define {name}\n"))}"
            + FormattableString.Invariant($"const vec3 sunDirection = vec3({sun.X}, {sun.Y}, {sun.Z});\n") + Read("light.glsl");
        _shader = Raylib.LoadShaderFromMemory(
            $"{head}{Read("vertex.glsl")}#line 1\n{Read(vertexFile)}",
            $"{head}out vec4 pixel;\n#line 1\n{Read(fragmentFile)}");
        // Raylib may hand back its default shader when compiling fails, so that one counts as a
        // failure too.
        if (_shader.Id == 0 || _shader.Id == Rlgl.GetShaderIdDefault())
        {
            throw new ReadableException(
                $"The graphics driver refuses content/shaders/{vertexFile} or {fragmentFile}, or what they share: light.glsl, vertex.glsl. "
                + "log.txt has its reasons. Update the driver, or install the game again.");
        }
    }

    static string Read(string file)
    {
        if (!Files.TryGetValue(file, out var text)) Files[file] = text = File.ReadAllText(ContentFiles.PathOf($"shaders/{file}"));
        return text;
    }
}
