namespace Hairpin.Content;

/// <summary>
/// Switches the garage's screen between the cars and the parts of the one on show. A locked car shows no parts. The view that isn't seen
/// stays awake, because it is filled then too.
/// </summary>
public sealed class GarageViews : Component
{
    bool _showsParts;

    public required CanvasGroup Cars { get; init; }
    public required CanvasGroup Parts { get; init; }
    public required QVButton ToCars { get; init; }
    public required QVButton ToParts { get; init; }
    public required SceneObject LockPanel { get; init; }
    public required IReadOnlyList<CustomizationPanelTabButton> Tabs { get; init; }

    /// <summary>On the way to the parts, while one of their tabs has something new.</summary>
    public required SceneObject News { get; init; }

    protected override void Created()
    {
        ToParts.Clicked += () =>
        {
            Show(parts: true);
            SceneObject.Require<GarageScreenController>().SelectInterestingTab();
        };
        ToCars.Clicked += () => Show(parts: false);
    }

    protected override void Enabled() => Show(parts: _showsParts);

    protected override void LateFrame()
    {
        if (LockPanel.Active && _showsParts) Show(parts: false);
        ToParts.State = LockPanel.Active ? ControlState.Locked : ControlState.Normal;
        ToParts.Interactable = !LockPanel.Active;
        News.Active = !LockPanel.Active && HaveNews();
    }

    bool HaveNews()
    {
        for (var i = 0; i < Tabs.Count; i++)
        {
            if (Tabs[i].HasNews) return true;
        }
        return false;
    }

    void Show(bool parts)
    {
        _showsParts = parts;
        Parts.SetVisible(parts);
        Cars.SetVisible(!parts);
        ToCars.SceneObject.Active = parts;
        ToParts.SceneObject.Active = !parts;
    }
}
