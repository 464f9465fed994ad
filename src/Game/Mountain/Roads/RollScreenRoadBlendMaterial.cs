namespace Hairpin.Game;

/// <summary>Colours a piece's ground: in the selected environment, or up to a place of the road in an earlier one.</summary>
public sealed class RollScreenRoadBlendMaterial(IRoadSet roadSet) : Component
{
    [Inject] RoadSetMaterialMapping _materials = null!;

    RoadSetProperties _surfaces = new();
    RoadSetProperties _previousSurfaces = new();
    float _startX;

    public bool IsOf(IRoadSet other) => roadSet == other;

    /// <summary>A piece begins with the surfaces of the one before it.</summary>
    public void SetSurfaces(RoadSetProperties own, RoadSetProperties previous, float startX)
    {
        (_surfaces, _previousSurfaces, _startX) = (own, previous, startX);
        if (own == previous) roadSet.SetRoadType(own.roadPathType);
        else roadSet.SetRoadType(own.roadPathType, previous.roadPathType);
    }

    public void ApplyRollScreenEnvironment() => roadSet.SetRoadMaterial(_surfaces == _previousSurfaces
        ? _materials.GetSingleMaterialForRoadSet(_surfaces)
        : _materials.GetBlendMaterialForRoadSet(_surfaces, _previousSurfaces, _startX));

    /// <summary>The selected environment begins at a world x; before it the ground is that of the previous one.</summary>
    public void ApplyRollScreenTransition(RollScreenEnvironmentType previous, float x) =>
        roadSet.SetRoadMaterial(_materials.GetTransitionMaterial(_surfaces, previous, x));
}
