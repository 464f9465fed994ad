namespace Hairpin.Content;

/// <summary>Gives a piece its meshes and colliders when it wakes. A specimen never does, so laying out a mountain reads no model.</summary>
sealed class RoadPieceBody(RoadPiece piece) : Component
{
    protected override void Created()
    {
        var model = RoadPieceModel.Of(piece);
        SceneObject.Add(new MeshCollider { Mesh = model.Collision });
        foreach (var part in model.Parts) SceneObject.Add(new MeshRenderer { Mesh = part });
        SceneObject.Add(new Relief(model.Heights));
        if (model.Water is { } water) SceneObject.Add(new MeshRenderer { Mesh = water, IsWater = true });
        foreach (var (area, sheet) in model.Sheets)
            SceneObject.Add(new SceneObject(area.Mesh).With(new MeshCollider { Mesh = sheet, IsTrigger = true }, EffectOf(area.Kind)));
    }

    static RoadSpecialArea EffectOf(string kind) => kind switch
    {
        // With less grip than this a car that has stopped on the log road would never get going again.
        "wood" => new RoadSpecialWood { forwardAsymptoteValue = 0.95f, forwardExtremumValue = 1.15f },
        "mud" => new RoadSpecialMud(),
        "water" => new RoadSpecialWater(),
        "snow" => new RoadSpecialSnow(),
        _ => throw new ReadableException($"There is no special ground \"{kind}\"; use wood, mud, water or snow."),
    };
}
