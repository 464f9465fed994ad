namespace Hairpin.SaveDamage;

/// <summary>Opens a saved game, looks at everything in it, and drives for a moment.</summary>
/// <param name="Saved">What was saved when the game had started.</param>
/// <param name="Faults">What went wrong, beside the loss of values.</param>
public sealed record Visit(Dictionary<string, string> Saved, SaveLoss Loss, List<string> Faults)
{
    static readonly ScreenType[] Screens =
    [
        ScreenType.CardUpgradeScreen, ScreenType.DriverScreen, ScreenType.Shop, ScreenType.SevenDayChallenge, ScreenType.EventPopup,
        ScreenType.ProgressMap,
    ];

    static readonly string[] SaysWhatIsDamaged = ["[Preferences]", "Country index"];

    public static Visit To(Dictionary<string, string> values, EventTypes on)
    {
        var folder = Directory.CreateTempSubdirectory("hairpin-").FullName;
        Owner.Leave(values, folder);
        return To(folder, Owner.Days[on]);
    }

    /// <param name="folder">Where the store lies; it goes with the visit.</param>
    public static Visit To(string folder, DateTime date)
    {
        List<string> faults = [];
        try
        {
            using var game = GameHost.Start(folder: folder, date: date, learns: true);
            var loss = Preferences.Loss;
            var saved = Preferences.Keys.ToDictionary(key => key, key => Preferences.GetString(key));

            // Nothing is open yet to somebody who starts afresh.
            if (loss != SaveLoss.Everything) LookAround(game);
            if (!Drives(game)) faults.Add(FormattableString.Invariant($"the car stays at {Distance(game)} m with {EventManager.GetSoftCurrency()}, ")
                + $"behind {EventManager.RecentMainScreen} and {EventManager.RecentPopupScreen}");
            faults.AddRange(game.Log.Errors.Where(error => !SaysWhatIsDamaged.Any(start => error.StartsWith(start, StringComparison.Ordinal))));
            return new(saved, loss, faults);
        }
        catch (Exception error)
        {
            return new([], SaveLoss.None, [.. faults, error.ToString()]);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static void LookAround(GameHost game)
    {
        // First what opens by itself.
        game.Run(3);
        Scene.Find<IdleSessionPopupOrchestrator>()?.IsEnabled = false;
        foreach (var screen in Screens)
        {
            EventManager.ChangeScreen!(screen);
            game.Run(0.3);
        }
        EventManager.ChangeScreen!(ScreenType.Idle);
        game.Run(0.3);
        foreach (var panel in Enum.GetValues<PanelType>()) EventManager.OnPanelChanged?.Invoke(panel);
        InventoryEventManager.OpenCopilotInvitePanel?.Invoke();
        game.Run(0.1);
        foreach (var coPilot in InventoryEventManager.GetCoPilots?.Invoke() ?? [])
        {
            InventoryEventManager.OpenCoPilotCharacterInventory?.Invoke(coPilot);
            game.Run(0.1);
        }
        for (var panel = 0; panel < 3 && InterfaceProbe.FindButton("Close") is not null; panel++)
        {
            game.Finger.Tap("Close");
            game.Run(0.5);
        }
        EventManager.OnPanelChanged?.Invoke(PanelType.Upgrade);
        EventManager.ChangeScreen(ScreenType.Idle);
        game.Run(0.3);
    }

    /// <summary>He may have left before a wall.</summary>
    static bool Drives(GameHost game)
    {
        (EventManager.IsForcedPowerActive, EventManager.ForcedPower) = (true, 40);
        var (start, money) = (Distance(game), EventManager.GetSoftCurrency());
        game.Finger.Down();
        return game.RunUntil(() => Distance(game) > start + 0.5f && HasEarned(money), limitSeconds: 10);
    }

    // A fortune is too large for the income to show.
    static bool HasEarned(double before) => EventManager.GetSoftCurrency() is var now && (now > before || now == before + 1);

    static float Distance(GameHost game) => game.Get<GenericParameter<float>>("CurrentDistance").Value;
}
