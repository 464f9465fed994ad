namespace Hairpin.Game;

/// <summary>The way to the seven days, which is lit when it comes.</summary>
public sealed class SevenDaysButtonTutorial() : SilentUnlockTutorial(UnlockType.SevenDays)
{
    protected override void Reveal()
    {
        base.Reveal();
        HighlightObject?.Active = true;
    }
}
