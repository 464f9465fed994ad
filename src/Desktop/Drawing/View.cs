using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>What holds for everything drawn in one frame: the camera, what it can see, and the light.</summary>
sealed class View
{
    const int MostLights = 4;
    const float UsualFocus = 12;

    /// <summary>Metres after which all that the shaders repeat over the land begins anew, so that nobody sees the origin move.</summary>
    const float OriginStep = 1000;

    /// <summary>Without it a dark car vanishes between two street lamps.</summary>
    const float LeastWorkLight = 0.4f;

    /// <summary>For the places that no lamp has: a range, and no colour.</summary>
    static readonly Vector4 Dark = new(0, 0, 0, 1);

    readonly Plane[] _sides = new Plane[6];
    readonly Vector4[] _lights = new Vector4[MostLights * 3];
    readonly List<Light> _shining = [];
    Matrix4x4 _fromEye;
    Vector3 _origin;
    bool _isMirrored;
    float _focus;

    public long Frame { get; private set; }
    public Atmosphere Atmosphere { get; private set; } = new();
    public RenderQuality Quality { get; private set; } = new();
    public Vector3 Eye { get; private set; }

    /// <summary>How near and how far the camera sees.</summary>
    public Vector2 Clip { get; private set; }

    public Vector3 Right { get; private set; }
    public Vector3 Up { get; private set; }
    public Vector3 Forward { get; private set; }

    /// <inheritdoc cref="Camera.IsTransparent"/>
    public bool IsTransparent { get; private set; }

    /// <inheritdoc cref="Camera.WorkLight"/>
    public float WorkLight { get; private set; }

    /// <summary>Left, right, bottom, top, near and far; their normals point into the picture.</summary>
    public ReadOnlySpan<Plane> Sides => _sides;

    /// <summary>Nothing is seen that lies behind the mountain.</summary>
    public Skyline Skyline { get; } = new();

    /// <summary>The share of the daylight that the weather lets through.</summary>
    public float Dim => Atmosphere.Weather?.Dim ?? 1;

    public bool HasShadows => Quality is { Shadows: true, ShadowDistance: > 0 } && Atmosphere.HasShadows;

    public float FogDensity => Quality.Fog ? Atmosphere.FogDensity / Dim : 0;

    /// <summary>Metres from the eye. The land's fog is mixed for a camera as near to the car as it usually is.</summary>
    float FogStart => Atmosphere.FogStart + MathF.Max(0, _focus - UsualFocus);

    /// <summary>The fog as it looks on screen.</summary>
    public Vector3 Haze => Vector3.SquareRoot(Atmosphere.Fog * Dim * 0.8f);

    public void Begin(Camera? camera, Vector2 window)
    {
        Frame++;
        Atmosphere = camera?.Atmosphere ?? Atmosphere.Current;
        Quality = RenderQuality.Current;
        if (camera is null)
            return;

        (Eye, Right, Up, Forward) = (camera.Transform.Position, camera.Transform.Right, camera.Transform.Up, camera.Transform.Forward);
        if (Vector3.Distance(Eye, _origin) > OriginStep)
            _origin = Vector3.Round(Eye / OriginStep) * OriginStep;
        Clip = new(camera.NearClip, camera.FarClip);
        (_isMirrored, IsTransparent, _focus) = (camera.IsMirrored, camera.IsTransparent, camera.Focus);
        WorkLight = Atmosphere.IsNight ? MathF.Max(camera.WorkLight, LeastWorkLight) : 0;
        _fromEye = camera.FromEye * camera.Projection(window);
        var columns = Matrix4x4.Transpose(_fromEye);
        for (var i = 0; i < _sides.Length; i++)
        {
            var side = Plane.Normalize(new Plane(columns.W + columns[i / 2] * (i % 2 == 0 ? 1 : -1)));
            _sides[i] = side with { D = side.D - Vector3.Dot(side.Normal, Eye) };
        }
        Skyline.Look(Eye, Forward, Clip);
        ChooseLights();
    }

    /// <summary>
    /// A place of the world as shaders count it, from a point near the eye: forty kilometres up the road numbers have steps of four
    /// millimetres, and a standing car would tremble.
    /// </summary>
    public Vector3 FromOrigin(Vector3 place) => place - _origin;

    /// <inheritdoc cref="FromOrigin(Vector3)"/>
    public Matrix4x4 FromOrigin(in Matrix4x4 toWorld) => toWorld with { Translation = toWorld.Translation - _origin };

    /// <summary>The eye in a mesh's space.</summary>
    public Vector3 EyeIn(in Matrix4x4 place) => Matrix4x4.Invert(place, out var toMesh) ? Vector3.Transform(Eye, toMesh) : Eye;

    public float DistanceTo(Vector3 place) => Vector3.Distance(Eye, place);

    public bool Sees(Vector3 centre, float radius)
    {
        foreach (var side in _sides)
        {
            if (Plane.DotCoordinate(side, centre) < -radius)
                return false;
        }
        return !Skyline.Hides(centre, radius, centre.Y + radius);
    }

    public bool Sees(Bounds box)
    {
        foreach (var side in _sides)
        {
            if (Plane.DotCoordinate(side, box.Center) < -Vector3.Dot(Vector3.Abs(side.Normal), box.Extents))
                return false;
        }
        return !Skyline.Hides(box.Center, new Vector2(box.Extents.X, box.Extents.Z).Length(), box.Max.Y);
    }

    /// <summary>Hides the backs of what is drawn next. The world is mirrored once, so to the graphics card they look like fronts.</summary>
    public void CullBacks(in Matrix4x4 model)
    {
        const int Fronts = 0, Backs = 1;
        var isModelMirrored = model.GetDeterminant() < 0;
        Rlgl.SetCullFace(_isMirrored == isModelMirrored ? Fronts : Backs);
    }

    /// <summary>Gives a shader the values of light.glsl.</summary>
    public void Light(ShaderProgram shader)
    {
        shader.Set("fromEye", _fromEye);
        shader.Set("eye", FromOrigin(Eye));
        shader.Set("time", (float)(Time.Now % 3000));
        shader.Set("sun", Atmosphere.Sun * Dim * Dim);
        shader.Set("skyLight", Atmosphere.SkyLight * MathF.Sqrt(Dim));
        shader.Set("groundLight", Atmosphere.GroundLight);
        shader.Set("lamplight", Atmosphere.IsNight ? Atmosphere.Lamplight : Vector3.Zero);
        shader.Set("fogColor", Atmosphere.Fog * Dim);
        shader.Set("sunlitFog", Atmosphere.SunlitFog * Dim * Dim);
        shader.Set("fogShape", new Vector2(FogStart, FogDensity));
        shader.Set("lights", _lights);
    }

    void ChooseLights()
    {
        _shining.Clear();
        Array.Fill(_lights, Dark);
        while (Atmosphere.IsNight && _shining.Count < Math.Min(Quality.MaxLights, MostLights) && Strongest() is { } light)
        {
            // A point light is a cone so wide that every direction lies in its bright middle.
            var edge = light.Type == LightType.Spot ? MathF.Cos(light.SpotAngle / 2 * Maths.Deg2Rad) : -10;
            var values = _lights.AsSpan(_shining.Count * 3);
            values[0] = new Vector4(FromOrigin(light.Transform.Position), light.Range * light.Range);
            values[1] = new Vector4(light.Transform.Forward, edge);
            values[2] = light.Color.ToVector4() * light.Intensity;
            _shining.Add(light);
        }
    }

    Light? Strongest()
    {
        (Light? Light, float Strength) best = (null, 0);
        foreach (var light in Engine.Light.All)
        {
            var turn = light.RenderMode switch { LightRenderMode.Important => 1e4f, LightRenderMode.Unimportant => 1e-4f, _ => 1 };
            var strength = light.Intensity * light.Range * turn;
            if (strength > best.Strength && !_shining.Contains(light) && Sees(light.Transform.Position, light.Range))
                best = (light, strength);
        }
        return best.Light;
    }
}
