/*
 * Plays two scripted stages, which act on the game through events and scene objects and then check
 * what came of it. The stage of the seven days builds on its own earlier steps: parameters are
 * loaded and the feature unlocked before the screen opens, and points and days add up from there,
 * so its steps can't change places. The stage of motions needs no game state: it shows tiles and a
 * slider of its own, starts every animation on them at once and checks the values they end at.
 */
using Hub = Hairpin.Game.SevenDayChallenge.EventManager;

namespace Hairpin.Content;

/// <summary>The seven days, on the fourth of them.</summary>
static class SevenDayStages
{
    [Stage("SevenDays")]
    static async Task Challenge(Stage stage)
    {
        EventManager.LoadParameterAssets?.Invoke();
        EventManager.PreStartGame?.Invoke();
        stage.Get<IFeatureDataProvider>().FeatureUnlocked(FeatureType.SevenDayChallenge);
        EventManager.ChangeScreen?.Invoke(ScreenType.SevenDayChallenge);
        await stage.Step("first day", 1);
        // The first day and three more make the fourth, which is why exactly four day buttons must
        // be interactable in the check below.
        Quillon.AddDay(3);
        for (var sign = 0; sign < 18; sign++) EventManager.OnMilestoneReached?.Invoke();
        for (var chest = 0; chest < 6; chest++) EventManager.OnChestOpeningCompleted?.Invoke(ChestType.COMMON);
        EventManager.AddUpgradeCurrency?.Invoke(86);
        EventManager.RemoveUpgradeCurrency?.Invoke(55);
        EventManager.MaxSpeedChanged?.Invoke(1, 61);
        EventManager.ChangeScreen?.Invoke(ScreenType.SevenDayChallenge);
        await stage.Step("the padlocks of three days open", 2);
        stage.Check(Scene.FindAll<DayTab>().Count(tab => tab.DayButton.Interactable) == 4, "four days are open");

        // Clicks go to all quest items found, whether done or not, and a button without a listener
        // is passed over. The 40 points checked below are thus the sum of whatever these clicks
        // granted.
        foreach (var item in Scene.FindAll<QuestItem>()) item.ClaimButton.Clicked?.Invoke();
        await stage.Step("claimed", 2);
        stage.Check(Hub.GetCollectedXp!() == 40, "each claim gives its points");

        // Looked up again after the claims. The index from the end needs at least one item, or the
        // stage breaks off here.
        var last = Scene.FindAll<QuestItem>()[^1];
        last.DebugClaimState();
        await stage.Step("the last can be claimed too", 1);
        stage.Check(last.Row.State == ControlState.Claimable, "the last quest is done");

        Hub.DebugAddXp?.Invoke(90);
        await stage.Step("two prizes wait", 2);
        // Index 3 is the fourth reward, so the scene must hold four or more.
        Scene.FindAll<ProgressReward>()[3].ClaimButton.Clicked?.Invoke();
        await stage.Step("a prize to come is looked at", 2);
        // Days count from 1 here, and the tabs of days that are still closed are visited too.
        for (var day = 1; day <= 7; day++)
        {
            Hub.ChangeDayTab?.Invoke(day);
            await stage.ReadInEveryLanguage(0.2);
        }
        Quillon.AddDay(4);
        EventManager.ChangeScreen?.Invoke(ScreenType.SevenDayChallenge);
        await stage.Step("the last day", 1);
        await stage.ReadInEveryLanguage(0.2);
    }

    /// <summary>The screen's motions, each on a tile of its own.</summary>
    [Stage("SmallMotions")]
    static async Task SmallMotions(Stage stage)
    {
        // Three tiles to a row: tile 4 is in column 1 and row 1, so it starts at 420, 700.
        var tiles = Enumerable.Range(0, 6)
            .Select(index => Kit.Reward(new(120 + 300 * (index % 3), 400 + 300 * (index / 3), 200, 200), "gold", "1")).ToList();
        var slider = Kit.Bar(Box.Fill.Strip(1400, 60, width: 800), Theme.Green);
        var knob = Kit.Solid(Box.Fill.Spot(0, 0.5f, 60, 60), Theme.Light, corner: 26, lip: 8);
        // The knob has to exist first, because the slider takes its rectangle as the handle.
        var control = slider.SceneObject.Holding(Kit.Group("Track", Box.Fill, knob))
            .Add(new Slider { Handle = knob.RectTransform, Fill = slider.Fill });
        stage.Show(Kit.Layer("Tiles", Sorting.Screen, [.. tiles, slider]));
        // The tasks are dropped and not awaited, so that all seven motions run side by side. The
        // step after them must outlast the longest, or the checks would meet values that are still
        // on their way.
        _ = UIAnimations.Pop(tiles[0].Transform, 1.2f, 0.6f, loops: 4);
        _ = UIAnimations.Pop(tiles[1].Transform, new(1.2f, 0.9f, 1), 0.4f, Ease.InOutSine, loops: 6);
        _ = UIAnimations.Shake(tiles[2].Transform, 20, 2);
        _ = UIAnimations.FlashImage(tiles[3].Icon, Color.Hex(0xFF4040), 1);
        _ = UIAnimations.CountTo(tiles[4].Amount, 0, 99, 2);
        _ = UIAnimations.Shine(tiles[5].Icon, 1, 2);
        _ = UIAnimations.SmoothFill(control, 1, 2, Ease.InOutSine);
        await stage.Step("all at once", 3);
        stage.Check(tiles[0].Transform.LocalScale == Vector3.One, "what has swollen has its size again");
        // This tile's box starts at 720, 400, yet zero is expected: the local position leaves the
        // layout out, and a shake may leave no offset in it.
        stage.Check(tiles[2].Transform.LocalPosition == default, "what has shaken is in its place again");
        stage.Check(tiles[4].Amount.Value == "99" && control.Value == 1, "all counting ends at its number");
    }
}
