namespace Hairpin.Game;

/// <summary>Counts down to the end of the event, or up from when the player joined it.</summary>
public sealed class EventTimeIndicator : Component
{
    [Inject] ICurrentEventProvider _eventProvider = null!;

    public required Text TimeIndicatorLabel { get; init; }
    public bool ShowPlayerElapsedTime { get; init; }

    /// <summary>Says when it is over.</summary>
    public bool EventEndText { get; init; }

    public void UpdateTimeIndicator()
    {
        var remaining = _eventProvider.GetEventRemainingTime();
        if (EventEndText && remaining <= TimeSpan.Zero) TimeIndicatorLabel.Term = "Event/End";
        else TimeIndicatorLabel.Value = GameUtilities.FormatTime(
            ShowPlayerElapsedTime ? _eventProvider.GetPlayerElapsedTime() : TimeSpan.FromSeconds(Math.Ceiling(remaining.TotalSeconds)));
    }

    protected override void Listen(Wires wires) => wires.On(ref Localization.LanguageChanged, UpdateTimeIndicator);

    protected override void Enabled() => Count().Forget();

    async Task Count()
    {
        await Wait.Until(() => _eventProvider.Initialized, WhileEnabled);
        while (true)
        {
            UpdateTimeIndicator();
            await Wait.Seconds(1, WhileEnabled);
        }
    }
}
