namespace Hairpin.Desktop;

/// <summary>Gives the few casters nearest to the camera a <see cref="Shadow"/> each.</summary>
sealed class Shadows(View view, Shaders shaders, GpuStore store)
{
    const int MostShadows = 5;
    const float CasterRadius = 6;

    readonly Shadow[] _shadows = [.. Enumerable.Range(0, MostShadows).Select(_ => new Shadow(view, shaders, store))];
    readonly List<ShadowCaster> _chosen = [];

    /// <summary>
    /// From the eye. It counts from the nearest caster, so that the player's car keeps its shadow where a long one, or a view over the
    /// valley, takes the camera back.
    /// </summary>
    float _reach;

    /// <summary>Before the picture is begun: this draws into textures.</summary>
    public void Prepare()
    {
        _chosen.Clear();
        _reach = float.PositiveInfinity;
        while (view.HasShadows && _chosen.Count < MostShadows && Nearest() is { } nearest)
        {
            if (_chosen.Count == 0) _reach = view.DistanceTo(nearest.Transform.Position) + view.Quality.ShadowDistance;
            _chosen.Add(nearest);
        }

        foreach (var shadow in _shadows)
        {
            if (shadow.Caster is { } caster && !_chosen.Remove(caster)) shadow.Follow(null);
        }
        var next = 0;
        foreach (var shadow in _shadows)
        {
            if (shadow.Caster is null && next < _chosen.Count) shadow.Follow(_chosen[next++]);
            shadow.Prepare();
        }
    }

    public void Draw(View seenFrom)
    {
        foreach (var shadow in _shadows) shadow.Draw(seenFrom, _reach);
    }

    /// <summary>How much sunlight and lamplight the ground has where this part of a caster stands.</summary>
    public Vector2 LightAt(MeshRenderer part)
    {
        foreach (var shadow in _shadows)
        {
            if (shadow.Caster is { } caster && part.SceneObject.IsWithin(caster.SceneObject)) return shadow.GroundLight;
        }
        return Shadow.OpenGround;
    }

    ShadowCaster? Nearest()
    {
        (ShadowCaster? Caster, float Distance) best = (null, _reach);
        foreach (var caster in ShadowCaster.All)
        {
            var at = caster.Transform.Position;
            var distance = view.DistanceTo(at);
            if (distance < best.Distance && !_chosen.Contains(caster) && view.Sees(at, CasterRadius)) best = (caster, distance);
        }
        return best.Caster;
    }
}
