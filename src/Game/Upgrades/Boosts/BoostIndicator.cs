namespace Hairpin.Game;

/// <summary>
/// Shows the factor on all income and the keys collected towards its next step. It appears with the first key, and keeps its old
/// numbers while a gain is flying to it.
/// </summary>
public sealed class BoostIndicator : Component
{
    [Inject] IFunnelEconomyContext _economy = null!;
    [Inject] ILevelSettingsProvider _stats = null!;

    Face? _shown;
    int _gainsInTheAir;

    readonly record struct Face(double Multiplier, int Keys, bool CountsKeys, string Language);

    public required CanvasGroup Group { get; init; }
    public required Text MultiplierText { get; init; }

    /// <summary>The steps to the next factor, with their key.</summary>
    public required SceneObject KeyProgress { get; init; }

    /// <summary>Shows so many steps of so many.</summary>
    public required Action<int, int> ShowSteps { get; init; }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.MultiplierFlyStarted, OnFlyStarted);
        wires.On(ref EventManager.MultiplierFlyLanded, OnFlyLanded);
    }

    protected override void Disabled() => _gainsInTheAir = 0;

    protected override void LateFrame()
    {
        var countsKeys = KeyTuningState.ActiveVariant != KeyTuningVariant.B;
        var now = new Face(BoostManager.TotalMultiplier, _economy.KeyMultiplierAmount, countsKeys, Localization.LanguageCode);
        if (_gainsInTheAir > 0 || now == _shown || _stats.LevelSettings is null) return;

        _shown = now;
        Group.SetVisible(now.Multiplier > 1 || now.Keys > 0 || !countsKeys);
        MultiplierText.Value = now.Multiplier > 1 || !countsKeys
            ? GameUtilities.FormatMultiplier(now.Multiplier)
            : $"{now.Keys}/{_stats.GetMultiplierKeyCount()}";
        KeyProgress.Active = countsKeys;
        ShowSteps(now.Keys % _stats.GetMultiplierKeyCount(), _stats.GetMultiplierKeyCount());
    }

    void OnFlyStarted()
    {
        _gainsInTheAir++;
        Group.SetVisible(true);
    }

    void OnFlyLanded()
    {
        _gainsInTheAir = Math.Max(0, _gainsInTheAir - 1);
        Group.Punch(0.2f, seconds: 0.35f);
        SoundManager.PlaySound(SoundType.PowerUp);
    }
}
