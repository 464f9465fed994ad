using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The way to the co-pilots on the driving screen: whether one may be invited, who rides along, and for how long.</summary>
sealed class CoPilotPanelOpeningButton : Component
{
    const int FirstCar = 9;
    const float FlashSeconds = 0.5f, FadeSeconds = 0.66f, FlashScale = 1.3f;

    [Inject] CoPilotTimerManager _timer = null!;
    [Inject("ReachedMaxLevelID")] GenericParameter<int> _reachedMaxLevel = null!;

    bool _isExtraTimeAvailable;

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

    protected override void Created() => Button.Clicked += ButtonAction;

    protected override void Listen(Wires wires)
    {
        wires.On(ref InventoryEventManager.OnCoPilotTimeChanged, UpdateTimerText);
        wires.On(ref InventoryEventManager.OnCoPilotReadyToInvite, OnReadyToInvite);
        wires.On(ref InventoryEventManager.OnCoPilotInvited, OnCopilotInvited);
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
        _isExtraTimeAvailable = _timer.IsExtraTimeAvailable;
        if (_isExtraTimeAvailable)
        {
            ShowOffer();
            return;
        }
        bool isReady = InventoryEventManager.IsCoPilotReadyToInvite?.Invoke() ?? false;
        Show(InventoryEventManager.GetInvitedCoPilot?.Invoke(), time: isReady ? null : "");
        NotificationObject.Active = isReady;
    }

    protected override void Disabled() => Tween.KillAll(StateChangeImage);

    void UpdateVisibility() =>
        CanvasGroup.SetVisible(_reachedMaxLevel.Value >= FirstCar && EventManager.IsTutorialCompleted(TutorialType.InventoryInside));

    void OnLessonOver(TutorialType lesson) => UpdateVisibility();

    void ButtonAction()
    {
        NotificationObject.Active = false;
        if (InventoryEventManager.GetInvitedCoPilot?.Invoke() is { } invited) InventoryEventManager.OpenCoPilotCharacterInventory?.Invoke(invited);
        else InventoryEventManager.OpenCopilotInvitePanel?.Invoke();
    }

    void OnReadyToInvite()
    {
        Show(null, time: null);
        NotificationObject.Active = true;
        PlayAnimation();
    }

    void OnCopilotInvited()
    {
        Show(InventoryEventManager.GetInvitedCoPilot?.Invoke(), time: "");
        NotificationObject.Active = false;
        PlayAnimation();
    }

    void OnExtraTimeAvailableStateChanged(bool isAvailable)
    {
        _isExtraTimeAvailable = isAvailable;
        if (isAvailable) ShowOffer();
        PlayAnimation();
    }

    void OnAvailableExtraTimeCooldownTimeChanged(TimeSpan? left)
    {
        if (_isExtraTimeAvailable) ShowTime(CoPilotTexts.Short(left));
    }

    void UpdateTimerText(TimeSpan? active, TimeSpan? cooldown)
    {
        if (_isExtraTimeAvailable) return;
        var invited = InventoryEventManager.GetInvitedCoPilot?.Invoke();
        Show(invited, CoPilotTexts.Short(invited is null ? cooldown : active));
    }

    void ShowOffer()
    {
        Show(null, time: "");
        Button.Icon!.Sprite = Sprite.Named("film");
        NotificationObject.Active = false;
    }

    void Notify() => NotificationObject.Active = true;

    void Show(CoPilotData? invited, string? time)
    {
        Button.Icon!.Sprite = Sprite.Named($"faces/{invited?.Name ?? "Casey"}");
        Button.Label.Term = invited is null ? "CoPilot/Button" : "CoPilot/Active";
        ShowTime(time);
    }

    void ShowTime(string? time)
    {
        TimerText.SceneObject.Active = !string.IsNullOrEmpty(time);
        TimerText.Value = time ?? "";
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
