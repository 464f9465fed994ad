namespace Hairpin.Play.Tests;

public class StageTests
{
    public static TheoryData<string> Stages => [.. Stage.Names];

    [Theory, MemberData(nameof(Stages))]
    public void A_stage_goes_through_its_steps(string name)
    {
        using var game = GameHost.OnStage(name);

        Assert.True(game.RunUntil(() => game.Stage!.IsFinished, limitSeconds: 600), $"It stays at \"{game.Stage!.CurrentStep}\".");
        Assert.True(game.Log.Errors.Count == 0, string.Join('\n', game.Log.Errors));
    }
}
