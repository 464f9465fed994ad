namespace Hairpin.Content;

/// <summary>What the interface needs besides its screens.</summary>
static class UiBindings
{
    [Bindings]
    static void Bind(Container container)
    {
        var animator = new CurrencyFlyAnimatorService();
        container.Bind<ICurrencyFlyAnimatorService>(animator);
        container.Bind(new CurrencyFlyQueueManager(animator));
        container.Bind(new CurrencyUIRegistry());
    }

    [Pool(FlyingIcon.PoolKey, 60)]
    static SceneObject CurrencyIcon() => Kit.Group(FlyingIcon.PoolKey, Box.Sized(88, 88)).With(new Image());

    [Resident(Home.Core)]
    static SceneObject Language() => new SceneObject("Language").With(new LocalizationVariantService());

    [Resident(Home.Core)]
    static SceneObject InputDetector() => new SceneObject("InputDetector").With(new UIAnyInputDetector());

    [Resident(Home.Road)]
    static SceneObject Stamina() => new SceneObject("Stamina").With(new StaminaLimiter());

    [Resident(Home.Core)]
    static SceneObject Notices()
    {
        var toast = Kit.Toast(Box.Around(540, 900, 0, 112), "");
        var layer = Kit.Layer("Toast", Sorting.Toast, toast).Add(new CanvasGroup()).Hidden();
        return new SceneObject("Notices").Holding(layer).With(new LockedButtonInfoLabel { Toast = layer, Message = toast.Amount });
    }
}
