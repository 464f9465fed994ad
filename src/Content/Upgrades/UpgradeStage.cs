namespace Hairpin.Content;

/// <summary>The upgrade cards, without a road.</summary>
static class UpgradeStage
{
    /// <summary>The panel as the driving screen holds it, for the first car.</summary>
    internal static SceneObject Screen()
    {
        EventManager.LoadParameterAssets!();
        EventManager.GameStarted = true;
        return Kit.Layer("Upgrades", Sorting.Hud,
            Kit.Group("Road", Box.Fill).Add(new Backdrop { Sprite = Sprite.Named("scenes/loading") }),
            Kit.Group("Notice", Box.Fill, ClipTemplates.Notice()),
            UpgradePanel.Boost(Docks.BelowTheHill.RightPart(244)),
            UpgradePanel.Build(Theme.Hud.Strip(1660, 244)));
    }

    [Stage("Upgrades")]
    static async Task Upgrades(Stage stage)
    {
        stage.Show(Screen());
        var shop = stage.Get<UpgradeShop>();
        var stamina = shop[CarUpgradeCondition_A.STAMINA];
        var power = shop[CarUpgradeCondition_A.POWER];
        await stage.Step("Nothing can be paid");

        EventManager.AddSoftCurrency!(stamina.ComputeUpgradeCost());
        await stage.Step("What can be paid glows");

        while (stamina.Level < 5) stamina.Grant();
        await stage.Step("A milestone's key flies to the income factor", 2);

        while (power.Level < 4) power.Grant();
        await stage.Step("The next milestone is offered for a clip", 2.5);
        stage.Check(InterfaceProbe.FindButton("FreePower") is not null, "the power card offers a clip");
        await stage.ReadInEveryLanguage();

        AttributesTriggerManager.OnAttributeTriggered?.Invoke(new(StaticAttributeType.FreezeStamina, 4));
        AttributesTriggerManager.OnAttributeTriggered?.Invoke(new(StaticAttributeType.PowerBoost, 6));
        await stage.Step("Perks help two upgrades, each for its time", 1.5);
        AttributesTriggerManager.OnAttributeExpired?.Invoke(StaticAttributeType.FreezeStamina);
        await stage.Step("The first has ended early", 0.5);
        stage.Check(Scene.FindAll<UpgradeButtonPerkFx>().Count(perk => perk.Mark.Active) == 1, "the other is still shown");
    }

    /// <summary>Key-tuning variant B: upgrades run through cycles that earn keys and double the income, and the keys buy the parts.</summary>
    [Stage("KeyTuning")]
    static async Task KeyTuning(Stage stage)
    {
        Preferences.SetInt(KeyTuningState.VariantKey, (int)KeyTuningVariant.B);
        stage.Show(Screen());
        stage.Show(Kit.Layer("Panel", Sorting.Hud, TuningPanel.Build()));
        await stage.Step("Two keys wait in each cycle");

        var upgrades = stage.Get<UpgradeShop>();
        foreach (var (stat, level) in upgrades.All.Zip((int[])[7, 17, 26]))
        {
            while (stat.Level < level) stat.Grant();
        }
        await stage.Step("In the first cycle, in the second, and past the last", 2.5);
        stage.Check(BoostManager.BVariantMultiplier == 4, "two upgrades have doubled the income");
        stage.Check(EventManager.GetKeyCurrency() == 7, "they have earned one, two and four keys");

        EventManager.OnPanelChanged?.Invoke(PanelType.Tuning);
        await stage.Step("The keys buy parts");
        await stage.ReadInEveryLanguage(0.1);
        var shop = stage.Get<TuningShop>();
        while (shop.NextStep is { } step && shop.TryBuy(step))
        {
            EventManager.OnTuningApplied?.Invoke(step);
            await stage.Step($"{step.Type}", 0.3);
        }
        stage.Check(EventManager.GetKeyCurrency() < 2 && BoostManager.BVariantMultiplier > 4, "the parts raise the income further");
        await stage.Step("What is left must be earned", 1);
        Preferences.DeleteKey(KeyTuningState.VariantKey);
    }

    /// <summary>A row of milestones for whoever wants to count them.</summary>
    [Stage("UpgradeMilestones")]
    static async Task UpgradeMilestones(Stage stage)
    {
        EventManager.LoadParameterAssets?.Invoke();
        var (waiting, earned) = (Theme.Ink.WithAlpha(0.5f), Color.White);
        UpgradeButtonWrenchDisplay[] row = [.. Enumerable.Range(0, 7).Select(place => Milestone(Box.Fill.Strip(905, 110, width: 890).Column(place, 7, 20)))];
        foreach (var milestone in row) milestone.UpdateVisuals(waiting, earned);
        stage.Show(Kit.Layer("Milestones", Sorting.Screen, Kit.MenuBackground(Theme.PopupBlue), Kit.Group("Row", Box.Fill, [.. row])));
        await stage.Step("None is earned");

        var stamina = stage.Get<UpgradeShop>()[CarUpgradeCondition_A.STAMINA];
        stamina.Upgraded += rewards =>
        {
            if (!rewards.Milestone) return;
            var next = row.First(milestone => !milestone.IsEarned);
            next.Earned(waiting, earned);
            RewardAnimator.AnimateIcon(next.Transform);
        };
        while (stamina.Level < 17) stamina.Grant();
        await stage.Step("Level 17 has passed three", 0.6);
        stage.Check(row.Count(milestone => milestone.Image.Color == earned) == 3, "three are painted as earned");

        static UpgradeButtonWrenchDisplay Milestone(Box box)
        {
            var icon = Kit.Icon(box, "keys");
            var display = new UpgradeButtonWrenchDisplay { Image = icon };
            icon.SceneObject.Add(display);
            return display;
        }
    }

    /// <summary>What shifts, overtaking and a race for money float over the screen.</summary>
    [Stage("Gains")]
    static async Task Gains(Stage stage)
    {
        var (from, to) = (Kit.Icon(Box.Fill.Strip(1240, 120, width: 120), "shift"), Kit.Icon(Box.Fill.Strip(640, 120, width: 120), "money"));
        stage.Show(Kit.Layer("Gains", Sorting.Screen, Kit.MenuBackground(Theme.PopupBlue), from, to));
        stage.Show(new SceneObject("Animator").With(new IncomeButtonCurrencyAnimator()));
        foreach (var (isBoosted, isOvertake) in ((bool, bool)[])[(false, false), (true, false), (false, true), (true, true)])
        {
            EventManager.ShowIncomeCurrencyGain?.Invoke("132", from.Transform, to.Transform, isBoosted, isOvertake);
            await stage.Step($"boosted: {isBoosted}, overtaking: {isOvertake}", 0.3);
        }
        stage.Check(InterfaceProbe.Texts().Count(words => words == "$ 132") == 4, "four gains rise");
        EventManager.OnScreenChanged?.Invoke(ScreenType.Idle);
        await stage.Step("another screen", 0.2);
        stage.Check(!InterfaceProbe.Texts().Contains("$ 132"), "they are gone at once");
        await GainsOfAPool(stage);
    }

    static async Task GainsOfAPool(Stage stage)
    {
        const int count = 12;
        var pool = new CurrencyTextPool { LabelTemplate = new("Gain", Label) };
        stage.Show(Kit.Layer("Pool", Sorting.Screen, Kit.Group("Labels", Box.Fill).With(pool)));
        List<UpgradeButtonCurrencyDisplayer> labels = [];
        for (var place = 0; place < count; place++)
        {
            labels.Add(pool.Get());
            labels[^1].SetCurrencyText($"{100 + place}");
            labels[^1].RectTransform.AnchoredPosition = new(300 * (place % 3 - 1), 120 * (1 - place / 3));
        }
        await stage.Step("more labels than the pool began with", 1);
        stage.Check(Shown() == count, "each has its own");

        foreach (var label in labels.Concat(labels)) pool.Return(label);
        await stage.Step("all are given back twice", 0.2);
        stage.Check(Shown() == 0, "they are gone");
        stage.Check(labels.Select(_ => pool.Get()).Distinct().Count() == count, "the pool has each of them once");

        static int Shown() => InterfaceProbe.Texts().Count(words => words.StartsWith("$1", StringComparison.Ordinal));

        static SceneObject Label()
        {
            var text = Kit.Gain(Box.Sized(280, 100), "", 70);
            return text.SceneObject.With(new UpgradeButtonCurrencyDisplayer { CurrencyText = text });
        }
    }
}
