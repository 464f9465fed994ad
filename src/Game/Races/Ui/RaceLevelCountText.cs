namespace Hairpin.Game;

/// <summary>Names the race that is on.</summary>
public sealed class RaceLevelCountText : Component
{
    [Inject] DueRace _race = null!;

    public required Text RaceText { get; init; }

    public void ApplyRaceTitleText() => RaceText.Value = $"{Localization.Translate("Generic/Race")} {_race.Id}".ToUpperLocalized();

    protected override void Enabled() => ApplyRaceTitleText();
}
