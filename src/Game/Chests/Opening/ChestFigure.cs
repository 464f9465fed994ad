namespace Hairpin.Game;

/// <summary>A chest in 3D: a box that opens towards the viewer, and what shines in it.</summary>
public sealed class ChestFigure : Component
{
    public const string Path = "models/driver/chests.glb";

    const float WidestLid = -108;

    SceneObject? _lid, _treasure;

    /// <summary>How far the lid stands open, 0 to 1; a little more looks like a swing.</summary>
    public float Openness
    {
        get;
        set
        {
            field = value;
            _lid?.Transform.LocalEulerAngles = new(WidestLid * value, 0, 0);
            _treasure?.Active = value > 0;
        }
    }

    public void Show(ChestType type)
    {
        foreach (var old in SceneObject.Children.ToList()) old.Destroy();
        foreach (var piece in Model.Load(Path)[$"Customization:{type}"].Children)
        {
            var shown = SceneObject.Add(FigureSurfaces.Show(piece));
            if (piece.Name.EndsWith(".lid", StringComparison.Ordinal)) _lid = shown;
            if (piece.Name.EndsWith(".treasure", StringComparison.Ordinal)) _treasure = shown;
        }
        Openness = 0;
    }
}
