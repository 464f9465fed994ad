namespace Hairpin.Content;

/// <summary>Fills a piece's places with the props of the selected environment.</summary>
sealed class RoadSetRollScreenEnvironment(RoadPiece piece, PropGroup group) : Component
{
    [Inject] EnvironmentSettingsSO _environments = null!;
    [Inject] ILevelDatabaseProvider _levels = null!;

    PropRenderer _renderer = null!;

    protected override void Created() => _renderer = SceneObject.Add(new PropRenderer());

    protected override void Listen(Wires wires) => wires.On(ref EventManager.RollScreenEnvironmentChanged, ApplyRollScreenEnvironment);

    protected override void Enabled() => ApplyRollScreenEnvironment();

    void ApplyRollScreenEnvironment()
    {
        var scenery = _environments.Selected;
        _renderer.Props = RoadPieceModel.Of(piece).PropsIn(scenery, group, Dressing());
        _renderer.Palette = scenery.Palette;
    }

    /// <summary>Race roads are short and have few pieces, so they begin with another dressing for each car.</summary>
    int Dressing()
    {
        var x = Transform.Position.X;
        var road = EventManager.MountainManager?.RoadSetInfos ?? [];
        return RoadDressing.Of(
            piece,
            [.. road.Select(info => RoadPiece.Find(info.AddressableKey)!)],
            road.Count(info => info.CumulativeEnd <= x + 1),
            _environments.Selected,
            first: EventManager.RaceModeLoaded ? _levels.GetCurrentLevelID() : 0);
    }
}
