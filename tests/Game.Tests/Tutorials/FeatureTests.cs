/*
 * Checks which features the provider reports as open, when it announces them, and what the garage
 * flags read from a save. Both tests change something, let a frame pass, kill the game and ask the
 * next one.
 */
namespace Hairpin.Game.Tests;

public sealed class FeatureTests
{
    [Fact]
    public void A_feature_is_announced_once_survives_a_kill_and_hides_behind_the_meta_switch()
    {
        using var game = GameHost.Bare();
        List<FeatureType> announced = [];
        EventManager.FeatureUnlocked += announced.Add;
        // EventsButton comes twice and must be announced once; Steer has no feature to announce.
        TutorialType[] tutorials = [TutorialType.EventsButton, TutorialType.EventsButton, TutorialType.Steer, TutorialType.Shop];
        foreach (var tutorial in tutorials) game.Get<IFeatureDataProvider>().FeatureUnlocked(tutorial);
        game.Frame();

        using var next = game.Kill();
        var features = next.Get<IFeatureDataProvider>();
        features.Load();

        Assert.Equal([FeatureType.Events, FeatureType.Shop], announced);
        Assert.True(features.IsFeatureUnlocked(FeatureType.Events));
        // Open although nothing here unlocked it, whereas Steer stays closed although it was
        // passed to FeatureUnlocked.
        Assert.True(features.IsFeatureUnlocked(TutorialType.TabDependentTuning));
        Assert.False(features.IsFeatureUnlocked(TutorialType.Steer));
        next.Get<GameSettingsSO>().Values = new() { DisableMetaFeatures = true };
        // The switch hides Events in spite of its saved unlocking and leaves Shop alone.
        Assert.Equal((false, true), (features.IsFeatureUnlocked(FeatureType.Events), features.IsFeatureUnlocked(FeatureType.Shop)));
    }

    [Fact]
    public void What_the_first_games_saved_of_the_garage_still_opens()
    {
        using var game = GameHost.Bare();
        // Written straight under the property's name, past the setter, as a plain bool; the getter
        // must still understand it.
        SaveSystem.Save(nameof(GameLoopSettingsSO.GarageOpenedBefore), true);
        var seen = game.Get<GameLoopSettingsSO>();
        Assert.Equal((true, false), (seen.GarageOpenedBefore, seen.ArcadeGarageOpenedBefore));

        seen.ArcadeGarageOpenedBefore = true;
        game.Frame();
        using var next = game.Kill();
        Assert.True(next.Get<GameLoopSettingsSO>().ArcadeGarageOpenedBefore);
        Assert.Empty(next.Log.Warnings);
    }
}
