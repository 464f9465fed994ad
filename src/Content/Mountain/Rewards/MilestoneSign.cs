namespace Hairpin.Content;

/// <summary>The board of a milestone: its distance above, and below its money, which bursts into sparks and leaves a tick.</summary>
sealed class MilestoneSign : Component
{
    /// <summary>The room for one line of writing, in metres.</summary>
    public const float FieldWidth = 1.7f;

    public const float FieldHeight = 0.45f;

    const int PixelsPerMetre = 160;

    [Inject("Mph")] GenericParameter<bool> _inFeet = null!;

    Milestone _milestone = null!;

    public required MeshRenderer Distance { get; init; }
    public required MeshRenderer Income { get; init; }
    public required SceneObject Tick { get; init; }
    public required ParticleSystem Sparks { get; init; }

    protected override void Created() => _milestone = GetInParents<Milestone>()!;

    protected override void Enabled()
    {
        _milestone.OnMilestoneReached += Celebrate;
        _milestone.IncomeChanged += WriteIncome;
        _inFeet.OnValueUpdated += WriteDistance;
        Localization.LanguageChanged += WriteDistance;
    }

    protected override void Started() => WriteLineByLine().Forget();

    protected override void Disabled()
    {
        _milestone.OnMilestoneReached -= Celebrate;
        _milestone.IncomeChanged -= WriteIncome;
        _inFeet.OnValueUpdated -= WriteDistance;
        Localization.LanguageChanged -= WriteDistance;
    }

    /// <summary>The frame that puts the board up has a piece of road to lay as well.</summary>
    async Task WriteLineByLine()
    {
        Tick.Active = Income.SceneObject.Active = Distance.SceneObject.Active = false;
        await Wait.Frames(2, Lifetime);
        Verge.FindRoomFor(Transform);
        Distance.SceneObject.Active = true;
        WriteDistance();
        await Wait.Frame(Lifetime);
        WriteIncome();
    }

    void WriteDistance() =>
        Write(Distance, Units.Write(Milestone.RoundForSign(_milestone.Distance, _inFeet.Value), Units.DistanceTerm(_inFeet.Value)));

    void WriteIncome()
    {
        Tick.Active = _milestone.IsClaimed;
        Income.SceneObject.Active = !_milestone.IsClaimed;
        if (!_milestone.IsClaimed) Write(Income, $"+{CurrencyFormatter.FormatGain(_milestone.Income)}");
    }

    void Celebrate()
    {
        WriteIncome();
        Sparks.Emit(40);
        Transform.PunchScale(0.25f, seconds: 0.6f, vibrato: 5).SetTarget(this);
    }

    static void Write(MeshRenderer field, string text) => field.Overrides.SetTexture(
        Material.BaseMap, Lettering.Paint(text, (int)(FieldWidth * PixelsPerMetre), (int)(FieldHeight * PixelsPerMetre)));
}
