namespace Hairpin.Content;

/// <summary>The card screen from the first free card to a complete collection.</summary>
static class CardStages
{
    [Stage("Cards")]
    static async Task Cards(Stage stage)
    {
        EventManager.LoadParameterAssets?.Invoke();
        EventManager.ChangeScreen?.Invoke(ScreenType.CardUpgradeScreen);
        await stage.Step("what cards are for", 1);
        stage.Check(EventManager.RecentPopupScreen == ScreenType.CardUpgradeInfo, "the first visit explains them");
        EventManager.HidePopupScreen?.Invoke(ScreenType.CardUpgradeInfo);
        await stage.Step("a new player's cards", 1);
        await StageFinger.Tap("OpenCards");
        await stage.Step("the first card is free", 1.5);
        await StageFinger.Tap("ClaimCards");
        stage.Check(EventManager.IsCardUnlocked(CardUpgradeType.OverallIncome), "it raises the income");

        EventManager.AddUpgradeCurrency?.Invoke(2000);
        EventManager.AddHardCurrency?.Invoke(12);
        for (var step = 0; step < 3; step++) await StageFinger.Tap("CardCount");
        await stage.Step("fifty at once", 0.5);
        await StageFinger.Tap("OpenCards");
        await stage.Step("one after another", 3);
        await StageFinger.Tap("SkipCards");
        await stage.Step("all together", 7);
        await StageFinger.Tap("ClaimCards");
        await stage.Step("the collection", 1);
        stage.Check(EventManager.GetUpgradeCurrency() == 1500, "fifty cards have been paid");

        var ready = EventManager.GetCardUpgrades().Values.First(card => card.currentProgress >= 5);
        await StageFinger.Tap($"{ready.upgradeType}");
        await stage.Step("a card that is ready", 1);
        await StageFinger.Tap("LevelUpCard");
        await stage.Step("levelled up", 2);
        stage.Check(EventManager.GetCardUpgrades()[ready.upgradeType].level == 2, "it is on its second level");
        EventManager.RemoveHardCurrency?.Invoke(EventManager.GetHardCurrency());
        await StageFinger.Tap("LevelUpCard");
        await stage.Step("without gold", 1);
        await stage.ReadInEveryLanguage(0.1);
        await StageFinger.Tap("CloseGoldPopup");
        await stage.ReadInEveryLanguage(0.1);
        await StageFinger.Tap("Close");

        await StageFinger.Tap("CardEffects");
        await stage.Step("what they do", 1);
        await stage.ReadInEveryLanguage(0.1);
        await StageFinger.Tap("Close");
        await StageFinger.Tap("CollectionOdds");
        await stage.Step("the odds", 1);
        await stage.ReadInEveryLanguage(0.1);
        await StageFinger.Tap("Close");

        while (EventManager.CanOpenCards(1)) EventManager.UnlockCards?.Invoke(50);
        CardUpgradeScreenController.ChangePanel?.Invoke(CardPanelType.Default);
        EventManager.CardUnlockCompleted?.Invoke([.. EventManager.GetCardUpgrades().Values]);
        await stage.Step("nothing left to draw", 1);
        var bolts = EventManager.GetUpgradeCurrency();
        await StageFinger.Tap("OpenCards");
        stage.Check(EventManager.GetUpgradeCurrency() == bolts, "the button takes no bolts");
        await stage.ReadInEveryLanguage(0.1);
    }
}
