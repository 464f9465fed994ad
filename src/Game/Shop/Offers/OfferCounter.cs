namespace Hairpin.Game;

/// <summary>A ring that empties, with the time that is left; nothing is seen of it before and after.</summary>
public abstract class BoostClock : Component
{
    float _longest;

    /// <summary>Below this object, which is always awake.</summary>
    public required SceneObject Clock { get; init; }

    public required Image Share { get; init; }
    public required Text Time { get; init; }

    /// <summary>There is room for two digits of minutes. A longer time is told in hours.</summary>
    static string Write(int seconds) => seconds < 100 * 60
        ? $"{seconds / 60}:{seconds % 60:00}"
        : $"{Math.Ceiling(seconds / 3600f)}{Localization.Translate("Generic/HoursAbr")}";

    protected void Show(TimeSpan left)
    {
        var seconds = (float)left.TotalSeconds;
        Clock.Active = seconds > 0;
        _longest = seconds > 0 ? MathF.Max(_longest, seconds) : 0;
        if (seconds <= 0) return;
        Share.FillAmount = seconds / _longest;
        Time.Value = Write((int)Math.Ceiling(seconds));
    }
}

/// <summary>Shows for how long an offer still works.</summary>
public class OfferCounter : BoostClock
{
    public required OfferRewardedType Type { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.RewardedCounterTimePublished, OnTimePublished);

    protected override void Enabled() => Show(EventManager.GetRemainingCounterTime(Type));

    void OnTimePublished(OfferRewardedType type, TimeSpan left)
    {
        if (type == Type) Show(left);
    }
}

/// <summary>The running income boost. A tap on it tells what else raises the income.</summary>
public sealed class IncomeBoostButton : OfferCounter
{
    public required Button Button { get; init; }

    /// <summary>Shows a boost that has run on while nobody saw its button.</summary>
    public void Initialize() => Show(EventManager.GetRemainingCounterTime(Type));

    protected override void Created() => Button.Clicked += () => EventManager.ChangeScreen?.Invoke(ScreenType.Booster);
}
