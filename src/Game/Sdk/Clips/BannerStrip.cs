namespace Hairpin.Game;

/// <summary>The strip at the window's foot. A tap opens its larger half, and another closes it.</summary>
public sealed class BannerStrip : Component
{
    public event Action<AdMoment>? Happened;

    public required CanvasGroup Group { get; init; }
    public required Button Strip { get; init; }
    public required SceneObject Details { get; init; }

    public void Toggle()
    {
        Happened?.Invoke(AdMoment.Clicked);
        Details.Active = !Details.Active;
        Happened?.Invoke(Details.Active ? AdMoment.Expanded : AdMoment.Collapsed);
    }

    protected override void Created()
    {
        Group.SetVisible(false);
        Details.Active = false;
        Strip.Clicked += Toggle;
    }
}
