namespace Hairpin.Content;

/// <summary>Switches the garage's screen between the cars and the parts of the one on show. A locked car shows no parts.</summary>
public sealed class GarageViews : Component
{
    bool _showsParts;

    public required SceneObject Cars { get; init; }
    public required SceneObject Parts { get; init; }
    public required QVButton ToCars { get; init; }
    public required QVButton ToParts { get; init; }
    public required SceneObject LockPanel { get; init; }

    protected override void Created()
    {
        ToParts.Clicked += () => Show(parts: true);
        ToCars.Clicked += () => Show(parts: false);
    }

    protected override void Enabled() => Refresh();

    protected override void LateFrame() => Refresh();

    void Show(bool parts)
    {
        _showsParts = parts;
        Refresh();
    }

    void Refresh()
    {
        if (LockPanel.Active) _showsParts = false;
        Parts.Active = ToCars.SceneObject.Active = _showsParts;
        Cars.Active = ToParts.SceneObject.Active = !_showsParts;
        ToParts.State = LockPanel.Active ? ControlState.Locked : ControlState.Normal;
        ToParts.Interactable = !LockPanel.Active;
    }
}
