namespace Hairpin.Game;

/// <summary>An earlier form of an energy lesson. A screen may still carry it: it switches itself off, and leaves its button in its place.</summary>
public abstract class OldEnergyTutorial : EnergyTutorial
{
    /// <summary>The button's, which the lesson could take out of its row.</summary>
    public LayoutElement? LayoutElement { get; init; }

    protected override void Enabled()
    {
        base.Enabled();
        if (!_gameSettingsProvider.IsTutorialSkipped()) IsEnabled = false;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        LayoutElement?.IgnoreLayout = false;
    }

    protected override Task CheckTutorial() => Task.CompletedTask;
}

public sealed class EnergySystemTutorial3 : OldEnergyTutorial;

public sealed class EnergySystemActivatedTutorial2 : OldEnergyTutorial;

/// <summary>It also gives its button its full size back.</summary>
public sealed class EnergySystemActivatedTutorial3 : OldEnergyTutorial
{
    protected override void Destroyed()
    {
        SetInitialScale(1, 1, 1);
        base.Destroyed();
    }
}
