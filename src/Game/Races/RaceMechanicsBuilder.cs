namespace Hairpin.Game;

/// <summary>The mode of a rival without a player. The <see cref="RaceMechanicsOpponentBootstrap"/> beside it does the building.</summary>
public sealed class RaceMechanicsBuilder : ModeBuilder
{
    protected override async Task BuildAsync() => await Wait.Frame(Token);
}
