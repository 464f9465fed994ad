namespace Hairpin.Content;

/// <summary>What runs beside the screens.</summary>
static class UiResidents
{
    [Resident(Home.Core)]
    static SceneObject Language() => new SceneObject("Language").With(new LocalizationVariantService());

    [Resident(Home.Core)]
    static SceneObject InputDetector() => new SceneObject("InputDetector").With(new UIAnyInputDetector());

    [Resident(Home.Drive)]
    static SceneObject Stamina() => new SceneObject("Stamina").With(new StaminaLimiter());

    [Resident(Home.Climb)]
    static SceneObject Interruptions() => new SceneObject("Interruptions").With(new IdleSessionPopupOrchestrator());
}
