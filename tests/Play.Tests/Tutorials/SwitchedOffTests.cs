namespace Hairpin.Play.Tests;

public sealed class SwitchedOffTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Without_meta_features_nothing_leads_to_them_and_all_else_stays(bool isOff)
    {
        using var game = OnTheRoad.Start(level: 12, rebind: container =>
        {
            var settings = container.Resolve<GameSettingsSO>();
            settings.Values = settings.Values with { DisableMetaFeatures = isOff };
        });
        InventoryEventManager.AddChestToQueue!(Game.InventorySystem.ChestType.RARE, Game.InventorySystem.ChestDropType.Idle, false);
        game.Run(1);

        Assert.Equal(isOff, InterfaceProbe.Visible<SevenDayChallengeButton>().Count == 0);
        Assert.Equal(isOff, InterfaceProbe.Visible<InventoryOpenButton>().Count == 0);
        Assert.Equal(isOff, InterfaceProbe.Visible<InventoryChestOpenButton>().Count == 0);
        Assert.Equal(isOff, InterfaceProbe.FindButton("CoPilot") is null);
        Assert.NotNull(InterfaceProbe.FindButton("GarageTab"));

        game.Get<LevelRewardsSO>().ClaimedLevelCompleteRewardIDs.Clear();
        Assert.Equal(isOff, !game.RunUntil(() => EventManager.RecentPopupScreen == ScreenType.LevelRewards, 8));
        Assert.Empty(game.Log.Errors);
    }
}
