/*
 * Shows a badge from a flag kept in Preferences and clears that flag when the player opens the
 * screen. The signals carry no state of their own: each makes UpdateNotifier read the flag again,
 * so whoever raises it must store it before signalling.
 */
namespace Hairpin.Game;

/// <summary>Opens the driver's screen, and shows whether something new waits there.</summary>
public sealed class InventoryOpenButton : Component
{
    const float Punch = 0.1f, PunchSeconds = 0.2f;

    Tween? _scaleTween;

    public required Button OpenButton { get; init; }
    public required SceneObject NotifObject { get; init; }

    static bool Notify
    {
        // Only 1 counts as something new; a key that was never written reads as nothing new.
        get => Preferences.GetInt(InventoryEventManager.ButtonKey) == 1;
        set => Preferences.SetInt(InventoryEventManager.ButtonKey, value ? 1 : 0);
    }

    protected override void Created() => OpenButton.Clicked += OpenButtonAction;

    protected override void Listen(Wires wires)
    {
        wires.On(ref InventoryEventManager.InventoryButtonNotified, UpdateNotifier);
        wires.On(ref InventoryEventManager.OnInventoryClosed, UpdateNotifier);
        wires.On(ref EventManager.OnClaimAnimationCompleted, OnClaimAnimationCompleted);
    }

    protected override void Enabled() => UpdateNotifier();

    protected override void Disabled()
    {
        _scaleTween?.Kill();
        // A punch killed halfway would leave the button at the wrong size.
        Transform.LocalScale = Vector3.One;
    }

    void OpenButtonAction()
    {
        EventManager.ChangeScreen?.Invoke(ScreenType.DriverScreen);
        InventoryEventManager.OpenInventory?.Invoke();
        InventoryEventManager.ActivateTab?.Invoke(ItemType.OutfitTab);
        Notify = false;
        UpdateNotifier();
    }

    void UpdateNotifier() => NotifObject.Active = Notify;

    /// <summary>What came out of a driver's chest has flown here.</summary>
    void OnClaimAnimationCompleted(ChestContentType contentType)
    {
        // Several items can land within the 0.2 seconds of a punch; only the first starts one, so
        // two tweens don't pull at the scale together.
        if (contentType != ChestContentType.Driver || _scaleTween is { IsActive: true }) return;

        _scaleTween = Transform.PunchScale(Punch, PunchSeconds).SetEase(Ease.InOutElastic).SetUnscaled();
        UpdateNotifier();
    }
}
