using static Hairpin.Game.InventoryEventManager;

namespace Hairpin.Play.Tests;

public sealed class DriverLessonTests
{
    static readonly float DriversPoint = OnTheRoad.SignOf(UnlockType.Driver), HatsPoint = OnTheRoad.SignOf(UnlockType.DriverSlot);

    [Fact]
    public void At_his_point_of_the_road_a_chest_comes_and_leads_to_the_driver_who_puts_something_on()
    {
        using var game = OnTheRoad.Start(level: 6, () => DriversPoint - 8, learns: true);
        List<SoundType> sounds = [];
        SoundManager.PlayUISound += sounds.Add;
        Assert.Equal(0, GetQueuedChestCount!());
        OnTheRoad.ForcePower(10);
        game.Finger.Down();
        Assert.True(game.RunUntil(() => GetQueuedChestCount() == 1));
        game.Finger.Up();

        PressWhatIsTaught(game);
        Assert.True(game.RunUntil(() => InterfaceProbe.FindButton("Claim") is not null));
        Assert.Equal((0, 2), (GetQueuedChestCount(), GetPlayerInventory!().Count));
        game.Finger.Tap("Claim");

        PressWhatIsTaught(game);
        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.DriverScreen));
        game.Run(1);
        game.Finger.Tap("Item");
        game.Run(0.5);
        game.Finger.Tap("Wear");
        game.Run(1);

        Assert.Single(GetEquippedItemTiers!()!);
        Assert.Contains(SoundType.Tutorial, sounds);
        Assert.Equal(
            [SoundType.InventoryItemClick, SoundType.InventoryEquipItem],
            sounds.SkipWhile(sound => sound != SoundType.InventoryItemClick).Take(2));
        Assert.True(EventManager.IsTutorialCompleted(TutorialType.InventoryInside));
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void A_chest_that_was_won_before_he_opens_is_shown_and_can_be_opened()
    {
        using var game = OnTheRoad.Start(level: 6, () => DriversPoint / 2, learns: true);
        new IAPRewardMap(RewardType.DriverChestEpic, 1).OnPurchaseComplete();

        PressWhatIsTaught(game);
        Assert.True(game.RunUntil(() => GetPlayerInventory!().Count == 2));
        Assert.Equal(0, GetQueuedChestCount!());
    }

    [Fact]
    public void Whoever_dresses_him_before_the_hand_points_there_is_not_held_up_by_it()
    {
        using var game = OnTheRoad.Start(level: 6, () => DriversPoint + 2, learns: true);
        OnALesson.KnowAllBut(TutorialType.InventoryInside);
        foreach (var shoes in (Enum[])[ShoesItemType.Shoes1, ShoesItemType.Shoes2]) AddItem!(ItemType.ShoesTab, shoes);
        game.Run(1);
        game.Finger.Tap(Scene.Find<InventoryOpenButton>()!.OpenButton.Name);
        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.DriverScreen));
        EquipItem!(ItemType.ShoesTab, GetPlayerInventory!()[0]);
        ActivateTab!(ItemType.ShoesTab);

        Assert.True(game.RunUntil(() => EventManager.RecentPopupScreen == ScreenType.DriverMetaInfo));
        game.Finger.Tap("GotIt");
        game.Run(1);
        game.Finger.Tap("Back");
        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle));
    }

    [Fact]
    public void Told_of_hats_the_player_comes_to_the_hats()
    {
        using var game = OnTheRoad.Start(level: 8, () => HatsPoint + 2, learns: true);
        OnALesson.KnowAllBut(TutorialType.HatButtonForce);

        PressWhatIsTaught(game);
        game.Run(1);

        Assert.Equal((ScreenType.DriverScreen, ItemType.HatTab), (EventManager.RecentMainScreen, GetCurrentTab!()));
        Assert.True(IsTabUnlocked!(ItemType.HatTab));
    }

    static void PressWhatIsTaught(GameHost game)
    {
        Assert.True(game.RunUntil(() => OnALesson.Expected is not null), "a lesson waits for a press");
        game.Frame();
        game.Finger.Tap(OnALesson.Expected!.Name);
        game.Run(0.2);
    }
}
