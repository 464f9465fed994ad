namespace Hairpin.Content;

/// <summary>The developer's short ways through what bolts and gold raise.</summary>
static class CardPage
{
    [DevPage("Cards")]
    static IEnumerable<DevRow> Cards()
    {
        yield return new("Cards drawn", () => EventManager.GetTotalUnlockedCardCount(),
            new("draw 1", () => EventManager.UnlockCards?.Invoke(1)), new("draw 50", () => EventManager.UnlockCards?.Invoke(50)));
        foreach (var card in EventManager.GetCardUpgrades().Keys)
        {
            yield return new($"{card}",
                () => $"level {EventManager.GetCardUpgrades()[card].level}: {EventManager.GetCardEffectValue(card):0.##}",
                new DevAction("level up", () => EventManager.LevelUpCardUpgrade?.Invoke(card)));
        }
        yield return new("Training", () => $"level {EventManager.GetCurrentDriverUpgrade()?.levelId}",
            new DevAction("press", () => EventManager.DriverUpgradeProcessStarted?.Invoke()));
    }
}
