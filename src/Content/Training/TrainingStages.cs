/*
 * Plays two scripted scenes and checks them on the way. Training starts without bolts, buys driver
 * upgrades until none is left and reads the rows of the list; Visibility opens and closes a garage
 * and watches the driver's picture. Both act through the static events of EventManager or a
 * simulated finger, then read the outcome back from EventManager or from the scene. The steps of
 * Training build on each other, since every check counts on the bolts and the level that the
 * earlier presses left.
 */
namespace Hairpin.Content;

/// <summary>The driver's training, from its first press to its last level.</summary>
static class TrainingStages
{
    [Stage("Training")]
    static async Task Training(Stage stage)
    {
        EventManager.LoadParameterAssets?.Invoke();
        stage.Set("ReachedMaxLevelID", 10);
        EventManager.ChangeScreen?.Invoke(ScreenType.DriverScreen);
        await stage.Step("the driver's screen", 1.5);
        await stage.ReadInEveryLanguage(0.1);
        await StageFinger.Tap("Training");
        await stage.Step("without bolts", 1);
        await StageFinger.Tap("Train");
        stage.Check(EventManager.GetCurrentDriverUpgrade()?.levelId == 1, "it costs bolts");

        EventManager.AddUpgradeCurrency?.Invoke(5000);
        // These raise the event directly, with no frame in between; the tap that follows goes
        // through the button itself.
        for (var press = 0; press < 30; press++) EventManager.DriverUpgradeProcessStarted?.Invoke();
        await StageFinger.Tap("Train");
        await stage.Step("thirty presses and one more", 1);
        // Thirty events and one tap make 31 presses, so 5000 - 155 = 4845 bolts must be left.
        stage.Check(EventManager.GetUpgradeCurrency() == 5000 - 31 * 5, "each has cost five bolts");
        stage.Check(EventManager.GetDriverUpgradeMultiplier(DriverUpgradeType.StaminaReload) < 1, "the rest is shorter");
        await stage.ReadInEveryLanguage(0.1);

        await stage.Step("pulled along", 0);
        for (var pull = 0; pull < 3; pull++) await StageFinger.Drag(new(540, 500), new(540, 1400));
        await stage.Step("the levels to come", 1);
        stage.Check(Scene.FindAll<DriverUpgradeItem>().Count is > 8 and < 20, "only the levels in sight have a row");
        while (EventManager.IsDriverUpgradeAvailable()) EventManager.DriverUpgradeProcessStarted?.Invoke();
        await stage.Step("the end of the way", 1);
        // The loop above ends as soon as no upgrade is available, whatever the reason, so this
        // makes sure that it got as far as level 100.
        stage.Check(EventManager.GetCurrentDriverUpgrade()?.levelId == 100, "the last level can't be done");
        stage.Check(!Scene.FindAll<DriverUpgradeItem>().Exists(row => row.Progress.SceneObject.Active), "and doesn't look as if it could");
        await stage.ReadInEveryLanguage(0.1);
    }

    /// <summary>No model of the driver stands beside the road yet: a picture takes its place.</summary>
    [Stage("DriverAndGarage")]
    static async Task Visibility(Stage stage)
    {
        var driver = Kit.Icon(Box.Fill.Strip(600, 600, width: 600), "faces/Driver").SceneObject;
        var setter = new SceneObject("Visibility").With(new DriverVisibilitySetter { DriverObject = driver });
        stage.Show(Kit.Layer("Driver", Sorting.Screen, Kit.MenuBackground(Theme.PopupBlue), driver));
        stage.Show(setter);
        await stage.Step("on the road", 0.5);
        // The setter is switched off before the garage opens, so the checks below also demand that
        // it hears both events while inactive.
        setter.Active = false;
        EventManager.OnGarageOpened?.Invoke();
        await stage.Step("a garage is open", 0.5);
        stage.Check(!driver.Active, "the driver is hidden");
        EventManager.OnGarageClosed?.Invoke();
        await stage.Step("and closed again", 0.5);
        stage.Check(driver.Active, "the driver is back");
    }
}
