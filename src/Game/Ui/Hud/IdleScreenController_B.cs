namespace Hairpin.Game;

/// <summary>The driving screen as a whole. It knows when tuning opens: with the first step that can be paid, and then for good.</summary>
public sealed class IdleScreenController_B : IdleScreenController
{
    // Saved games know it by this name.
    const string TuningOpenKey = "IdleFootOpen";

    /// <summary>The driving screen, if there is one.</summary>
    [ThreadStatic] public static IdleScreenController_B? instance;

    [Inject] IGameSettingsProvider _settings = null!;
    [Inject("ReachedMaxLevelID")] GenericParameter<int> _reachedMaxLevelID = null!;

    public bool IsTuningOpen { get; private set; }

    bool HasMetTuning =>
        TuningButtonNotification.Active || _reachedMaxLevelID.Value > 1 || EventManager.GetKeyCurrency() >= 1 || _settings.IsTutorialSkipped();

    public override void Initialize()
    {
        IsTuningOpen = Preferences.HasKey(TuningOpenKey);
        base.Initialize();
    }

    protected override void Created() => instance = this;

    protected override void Destroyed()
    {
        if (instance == this) instance = null;
    }

    protected override void Refresh()
    {
        base.Refresh();
        if (IsTuningOpen || !HasMetTuning) return;
        IsTuningOpen = true;
        Preferences.SetInt(TuningOpenKey, 1);
    }
}
