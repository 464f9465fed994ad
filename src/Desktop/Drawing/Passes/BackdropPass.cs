namespace Hairpin.Desktop;

/// <summary>Draws sky and far land round the eye, wherever nothing nearer was drawn.</summary>
sealed unsafe class BackdropPass(View view, Shaders shaders, GpuStore store)
{
    const float FogStart = 60, FogThinning = 0.28f;

    readonly HorizonCut _horizon = new();
    readonly uint _skyQuery = NewQuery();
    bool _awaitsAnswer;
    bool _isSkyVisible = true;

    public void Draw()
    {
        if (view.Atmosphere.Palette is not { } palette)
            return;

        DrawSky(palette);

        // The mountain often fills the whole picture. The answer is a frame old, but then so little sky shows that nobody can tell.
        if (!_isSkyVisible)
            return;

        var shader = shaders.UseHorizon(view, palette);
        shader.Set("model", Matrix4x4.CreateTranslation(view.FromOrigin(view.Eye) - Vector3.UnitY * Atmosphere.LandDepth));
        shader.Set("fogShape", new Vector2(FogStart, view.FogDensity * FogThinning));
        store.Draw(_horizon.For(view));
    }

    void DrawSky(Palette palette)
    {
        ReadAnswer();
        shaders.UseSky(view, palette).Set("overcast", new Vector4(view.Haze, MathF.Min((1 - view.Dim) * 2.5f, 1)));
        if (!_awaitsAnswer)
            Gl.BeginQuery(Gl.AnySamplesPassed, _skyQuery);
        for (var i = 0; i < view.Atmosphere.Sky.Count; i++)
            store.Draw(view.Atmosphere.Sky[i]);
        if (!_awaitsAnswer)
            Gl.EndQuery(Gl.AnySamplesPassed);
        _awaitsAnswer = true;
    }

    void ReadAnswer()
    {
        uint answer = 0;
        if (_awaitsAnswer)
            Gl.GetQueryObject(_skyQuery, Gl.QueryResultAvailable, &answer);
        if (answer == 0)
            return;

        Gl.GetQueryObject(_skyQuery, Gl.QueryResult, &answer);
        _isSkyVisible = answer != 0 || view.Atmosphere.Sky.Count == 0;
        _awaitsAnswer = false;
    }

    static uint NewQuery()
    {
        uint id;
        Gl.GenQueries(1, &id);
        return id;
    }
}
