namespace Hairpin.Desktop;

/// <summary>Draws rain, snow, petals or sand in one call; weather.vert moves them.</summary>
sealed class WeatherPass(View view, Shaders shaders, GpuStore store)
{
    static readonly Vector3 Box = new(18, 14, 18);

    readonly Mesh _flakes = Scatter();
    Vector3 _fallen;

    public void Draw()
    {
        if (view.Atmosphere.Weather is not { } weather) return;

        _fallen += weather.Fall * Time.Delta;
        _fallen -= Box * Vector3.Truncate(_fallen / Box);

        var shader = shaders.Weather.Use(view);
        shader.Set("box", Box);
        var origin = view.FromOrigin(Vector3.Zero);
        shader.Set("centre", view.FromOrigin(view.Eye) + view.Forward * 10);
        shader.Set("fallen", _fallen + origin - Box * Vector3.Truncate(origin / Box));
        shader.Set("fall", weather.Fall);
        shader.Set("size", new Vector3(weather.Size, weather.Sway));
        shader.Set("tint", weather.Color.ToVector4());
        store.Draw(_flakes, Math.Clamp(weather.Count, 0, Weather.MaxCount) * 2, instances: 1);
    }

    static Mesh Scatter()
    {
        var random = new Random(3);
        var vertices = Enumerable.Range(0, Weather.MaxCount)
            .Select(_ => new Vertex { Position = new(random.NextSingle(), random.NextSingle(), random.NextSingle()) })
            .SelectMany(flake => Quads.Corners.Select(corner => flake.At(corner)));
        return new Mesh("Weather", [.. vertices], Quads.Indices(Weather.MaxCount));
    }
}
