namespace Hairpin.Game;

/// <summary>The mode in which a rival is tried without a player. Its <see cref="RaceMechanicsOpponentBootstrap"/> does the building.</summary>
public sealed class RaceMechanicsBuilder : ModeBuilder
{
    protected override async Task BuildAsync() => await Wait.Frame(Token);
}
