namespace Hairpin.Content;

/// <summary>A corner of the garage where the chests wait that the player hasn't opened.</summary>
static class ChestArea
{
    const float Size = 0.95f;

    /// <summary>In the garage's room, with the turn of each chest. The first three aren't hidden by the car.</summary>
    static readonly (float X, float Z, float Turn)[] Places =
        [(1.1f, -4.7f, -20), (-0.2f, -4.9f, -12), (4.8f, -3.3f, -60), (2.4f, -4.4f, -30), (3.7f, -4.1f, -45)];

    public static SceneObject Build()
    {
        var points = Places.Select(place =>
            new SceneObject("ChestPoint") { Position = new(place.X, 0, place.Z), Angles = new(0, place.Turn, 0), Scale = new(Size) }).ToList();
        var area = new SceneObject("ChestArea");
        points.ForEach(point => area.Add(point));
        return area.With(new ChestAreaController { chestPoints = points });
    }
}
