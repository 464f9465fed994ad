using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>Draws all particles, and the glare round lamps, in one call.</summary>
sealed class ParticlePass(View view, Shaders shaders, GpuStore store)
{
    const int MostQuads = 2048;

    /// <summary>The shape after those of <see cref="ParticleShape"/> in particle.frag.</summary>
    const int Glare = 4;

    readonly Vertex[] _vertices = new Vertex[MostQuads * 4];
    readonly int[] _indices = Quads.Indices(MostQuads);
    readonly Mesh _mesh = new("Particles");
    int _quads;

    public void Draw(SceneTarget target)
    {
        _quads = 0;
        foreach (var light in Light.All) AddGlare(light);
        foreach (var system in ParticleSystem.All)
        {
            for (var i = 0; i < system.ParticleCount; i++) Add(system[i], (int)system.Shape, system.Glows);
        }

        _mesh.Set(_vertices.AsSpan(0, _quads * 4), _indices.AsSpan(0, _quads * 6));
        if (view.Quality.DepthTexture)
        {
            shaders.SoftParticle.Use(view).Set("clip", view.Clip);
            Rlgl.EnableTexture(target.CopyDepth());
        }
        else
        {
            shaders.Particle.Use(view);
        }
        store.Draw(_mesh);
    }

    void AddGlare(Light light)
    {
        var at = light.Transform.Position;
        var toEye = Vector3.Normalize(view.Eye - at);
        var facing = light.Type == LightType.Spot ? Vector3.Dot(light.Transform.Forward, toEye) * 1.5f + 0.5f : 1;
        var strength = Maths.Clamp01(light.Intensity) * Maths.Clamp01(facing) * (0.5f + view.Quality.Bloom * 2.5f);

        // Its lamp's own body would cut a piece out of it.
        at += toEye * light.FlareSize / 2;
        Add(new Particle(at, default, light.FlareSize, 0, light.Color.WithAlpha(strength)), Glare, glows: true);
    }

    void Add(Particle particle, int shape, bool glows)
    {
        var radius = particle.Size / 2;
        if (radius <= 0 || _quads == MostQuads || !view.Sees(particle.Position, radius)) return;

        // Brought forward by its own size, so that the ground doesn't cut a straight edge into it.
        var centre = view.FromOrigin(particle.Position) + Vector3.Normalize(view.Eye - particle.Position) * radius;
        var (sin, cos) = MathF.SinCos(particle.Angle);
        var length = radius;
        if (shape == (int)ParticleShape.Streak)
        {
            var flight = new Vector2(Vector3.Dot(particle.Velocity, view.Right), Vector3.Dot(particle.Velocity, view.Up));
            (sin, cos) = MathF.SinCos(MathF.Atan2(flight.Y, flight.X));
            length += flight.Length() * 0.025f;
        }

        var along = (view.Right * cos + view.Up * sin) * length;
        var across = (view.Up * cos - view.Right * sin) * radius;
        var vertex = new Vertex(default, new Vector3(sin, cos, 0), particle.Color, shape) { SecondSlot = (byte)(glows ? 1 : 0) };
        var next = _quads++ * 4;
        foreach (var corner in Quads.Corners)
            _vertices[next++] = vertex.At(corner) with { Position = centre + along * corner.X + across * corner.Y };
    }
}
