using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The way to the co-pilots on the driving screen: whether one may be invited, who rides along, and for how long.</summary>
sealed class CoPilotPanelOpeningButton : Component
{
    const int FirstCar = 9;
    const float FlashSeconds = 0.5f, FadeSeconds = 0.66f, FlashScale = 1.3f;

    [Inject] CoPilotTimerManager _timer = null!;
    [Inject] IFeatureDataProvider _features = null!;
    [Inject("ReachedMaxLevelID")] GenericParameter<int> _reachedMaxLevel = null!;

    /// <summary>What is left of his stay, of the offer, or of the wait for others; empty until that is known.</summary>
    string _time = "";

    /// <summary>The first of those whom the player has looked at. Others may come while another screen hides this one.</summary>
    string? _lookedAt;

    public required KitButton Button { get; init; }
    public required Text TimerText { get; init; }
    public required SceneObject NotificationObject { get; init; }

    /// <summary>Flashes once when somebody comes or goes.</summary>
    public required Image StateChangeImage { get; init; }

    public required CanvasGroup CanvasGroup { get; init; }

    [Docked(Dock.CoPilot)]
    static SceneObject Template()
    {
        var button = RailButton(Box.Fill, "faces/Casey", "CoPilot/Button").Named("CoPilot");
        var (timer, dot, group) = (Chip(""), QuietDot(), new CanvasGroup());
        var flash = Shape(Box.Fill, new Plate(30, Color.White));
        flash.Alpha = 0;
        button.SceneObject.Holding(flash, timer, dot);
        return button.SceneObject.With(group, new CoPilotPanelOpeningButton
        {
            Button = button, TimerText = timer, NotificationObject = dot.SceneObject, StateChangeImage = flash, CanvasGroup = group,
        });
    }

    static string? FirstToInvite => InventoryEventManager.GetCoPilots?.Invoke().FirstOrDefault()?.ID;

    protected override void Created() => Button.Clicked += ButtonAction;

    protected override void Listen(Wires wires)
    {
        wires.On(ref InventoryEventManager.OnCoPilotTimeChanged, UpdateTimerText);
        wires.On(ref InventoryEventManager.OnCoPilotReadyToInvite, OnReadyToInvite);
        wires.On(ref InventoryEventManager.OnCoPilotInvited, OnStateChanged);
        wires.On(ref InventoryEventManager.OnExtraTimeAvailableStateChanged, OnExtraTimeAvailableStateChanged);
        wires.On(ref InventoryEventManager.OnAvailableExtraTimeCooldownTimeChanged, OnAvailableExtraTimeCooldownTimeChanged);
        wires.On(ref InventoryEventManager.RefreshCoPilots, Notify);
        wires.On(ref EventManager.OnSpesificTutorialCompleted, OnLessonOver);
        wires.On(ref _reachedMaxLevel.OnValueUpdated, UpdateVisibility);
    }

    // His time goes on while another screen hides this one.
    protected override void Enabled()
    {
        UpdateVisibility();
        if (_timer.TimeLeft is { } left) ShowTime(left);
        else Refresh();
    }

    protected override void Disabled() => Tween.KillAll(StateChangeImage);

    void UpdateVisibility() =>
        CanvasGroup.SetVisible(_reachedMaxLevel.Value >= FirstCar && _features.IsFeatureUnlocked(FeatureType.DriverInside));

    void OnLessonOver(TutorialType lesson) => UpdateVisibility();

    void ButtonAction()
    {
        _lookedAt = FirstToInvite;
        Refresh();
        if (InventoryEventManager.GetInvitedCoPilot?.Invoke() is { } invited) InventoryEventManager.OpenCoPilotCharacterInventory?.Invoke(invited);
        else InventoryEventManager.OpenCopilotInvitePanel?.Invoke();
    }

    /// <summary>Others have come.</summary>
    void Notify()
    {
        _lookedAt = null;
        Refresh();
    }

    void OnReadyToInvite()
    {
        Notify();
        PlayAnimation();
    }

    void OnStateChanged()
    {
        _time = "";
        Refresh();
        PlayAnimation();
    }

    void OnExtraTimeAvailableStateChanged(bool isAvailable) => OnStateChanged();

    void OnAvailableExtraTimeCooldownTimeChanged(TimeSpan? left)
    {
        if (_timer.IsExtraTimeAvailable) ShowTime(left);
    }

    void UpdateTimerText(TimeSpan? active, TimeSpan? cooldown)
    {
        if (!_timer.IsExtraTimeAvailable) ShowTime(InventoryEventManager.GetInvitedCoPilot?.Invoke() is null ? cooldown : active);
    }

    void ShowTime(TimeSpan? left)
    {
        _time = CoPilotTexts.Short(left);
        Refresh();
    }

    /// <summary>Shows how things stand: he would stay for a clip, he rides along, others wait for an invitation, or nobody is there.</summary>
    void Refresh()
    {
        var wouldStay = _timer.IsExtraTimeAvailable;
        var invited = wouldStay ? null : InventoryEventManager.GetInvitedCoPilot?.Invoke();
        var canInvite = !wouldStay && invited is null && InventoryEventManager.IsCoPilotReadyToInvite?.Invoke() == true;
        Button.Icon!.Sprite = Sprite.Named(wouldStay ? "film" : $"faces/{invited?.Name ?? "Casey"}");
        Button.Label.Term = invited is null ? "CoPilot/Button" : "CoPilot/Active";
        NotificationObject.Active = canInvite && _lookedAt != FirstToInvite;
        TimerText.SceneObject.Active = !canInvite && _time != "";
        TimerText.Value = _time;
    }

    void PlayAnimation()
    {
        Tween.KillAll(StateChangeImage);
        StateChangeImage.Alpha = 0;
        StateChangeImage.Transform.LocalScale = Vector3.One;
        new Sequence()
            .Append(StateChangeImage.TweenAlpha(1, FlashSeconds).SetEase(Ease.OutSine))
            .Join(StateChangeImage.Transform.TweenScale(FlashScale, FlashSeconds).SetEase(Ease.OutSine))
            .Append(StateChangeImage.TweenAlpha(0, FadeSeconds).SetEase(Ease.OutSine))
            .SetTarget(StateChangeImage);
    }
}

/// <summary>How the co-pilots' screens write times.</summary>
static class CoPilotTexts
{
    /// <summary>To the nearest second, such as 9s and 1m 35s.</summary>
    public static string Short(TimeSpan? time) => time is { } left ? Write(Math.Round(left.TotalSeconds), "0") : "--";

    /// <summary>In full seconds and two digits, such as 09s and 1m 35s.</summary>
    public static string Full(TimeSpan? time) => time is { } left ? Write(Math.Floor(left.TotalSeconds), "00") : "--";

    static string Write(double time, string format)
    {
        var seconds = (int)Math.Max(0, time);
        var (minute, second) = (Localization.Translate("Generic/MinuteAbr"), Localization.Translate("Generic/SecondAbr"));
        return seconds < 60 ? $"{seconds.ToString(format)}{second}" : $"{seconds / 60}{minute} {seconds % 60:D2}{second}";
    }
}
