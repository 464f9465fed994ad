using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>Says now and then, before a wall, why the power card calls. It gives way to whatever else is said there.</summary>
sealed class WallWords : Component
{
    const float ShownSeconds = 4, EverySeconds = 12, FadesPerSecond = 4;

    float _seconds;

    public required CanvasGroup Group { get; init; }

    [Docked(Dock.News)]
    static SceneObject Build()
    {
        var words = Gain(Box.Fill, "Upgrades/TooSteep", 56, Theme.Yellow).AfterIcon("power", scale: 1.4f).InCapitals();
        var group = new CanvasGroup { Alpha = 0, BlocksRaycasts = false };
        return Kit.Group("Wall", Box.Fill, words).With(group, new WallWords { Group = group });
    }

    protected override void Frame()
    {
        var isCalling = WallWatch.CallsForPower && EventManager.CurrentPanelType == PanelType.Upgrade;
        _seconds = isCalling ? (_seconds + Time.Delta) % EverySeconds : 0;
        bool isSeen = isCalling && _seconds < ShownSeconds && PassingWords.IsQuiet;
        Group.Alpha = Maths.MoveTowards(Group.Alpha, isSeen ? 1 : 0, FadesPerSecond * Time.Delta);
    }
}
