/*
 * Turns one table of tracks into the vault's asset and tries that vault out on a stage. Tracks
 * derives the unlock order, the costs, the icons and three levels of values from the table. Show
 * loads the parameters, fetches IVaultData and builds a row for each track; its buttons call the
 * vault directly, and the rows read their looks back from it, so neither knows of the other. The
 * checks at the end rest on the numbers that Tracks works out.
 */
using static Hairpin.Content.Kit;
using static Hairpin.Game.VaultType;

namespace Hairpin.Content;

/// <summary>The vault's tracks. No part of the game opens them: they are seen on a stage.</summary>
static class VaultBindings
{
    /// <summary>
    /// The order of the table's rows counts: the unlock order and the costs both follow it, so
    /// moving a row changes when its track opens and what it costs.
    /// </summary>
    [DataAssets]
    static IEnumerable<IExcelDataSO> Tracks()
    {
        (VaultType Type, string Icon, string Header, string Effect, float Step)[] tracks =
        [
            (OfflineEarningProfit, "moon", "Night profit", "Earn <more money> while you are away.", 0.2f),
            (OfflineEarningTime, "clock", "Night hours", "Earn for <longer> while you are away.", 0.2f),
            (InvestorMoneyIncrease, "investor", "Generous investors", "Investors bring <more money>.", 0.1f),
            (InvestorGoldOfferPercentage, "gold", "Golden investors", "Investors bring <gold> more often.", 0.1f),
            (AdBoostMultiplier, "film", "Strong clips", "A clip's boost is <stronger>.", 0.1f),
            (AdBoostTime, "hourglass", "Long clips", "A clip's boost lasts <longer>.", 0.2f),
            (ReceiveKey, "keys", "Key finder", "Upgrades earn <more keys>.", 0.1f),
            (GearShiftSpeed, "shift", "Quick hands", "The car shifts <faster>.", 0.1f),
            (FuelReloadTime, "fuel_drum", "Quick pump", "The tank fills <faster>.", 0.1f),
            (StaminaCoolTime, "stamina", "Deep breath", "The driver rests <faster>.", 0.1f),
            (StartCash, "money", "Start money", "Begin each mountain with <money>.", 0),
        ];
        // Each cost is twice the one before: 100, 200, 400, 800 and so on, up to 102400 for the
        // eleventh track. With three tracks unlocked the next one costs 800, as the stage checks.
        var vault = new VaultDataHolderSO
        {
            UnlockOrder = [.. tracks.Select(track => track.Type)],
            UnlockCosts = [.. Enumerable.Range(0, tracks.Length).Select(index => 100 * Math.Pow(2, index))],
            VaultIcons = tracks.ToDictionary(track => track.Type, Sprite (track) => Sprite.Named(track.Icon)),
        };
        foreach (var (type, _, header, effect, step) in tracks)
        {
            // The last argument is the pattern for the value: money for StartCash, a factor for
            // the others.
            vault.SetValues(type, header, effect, type == StartCash ? "${0}" : "x{0}");
            for (var level = 1; level <= 3; level++)
            {
                // StartCash holds sums, 1000, 2000 and 3000, and ignores its step of 0. The others
                // hold factors that grow from 1: a step of 0.2 gives 1.2, 1.4 and 1.6.
                if (type == StartCash) vault.AddDoubleVaultEntry(type, level, 50 * level, 1000 * level);
                else vault.AddVaultEntry(type, level, 50 * level, 1 + step * level);
            }
        }
        return [vault];
    }

    /// <summary>A plain list that unlocks, saves and loads.</summary>
    [Stage("Vault")]
    static async Task Show(Stage stage)
    {
        EventManager.LoadParameterAssets?.Invoke();
        var vault = stage.Get<IVaultData>();
        var page = Box.Fill.Inset(40, 0);
        var rows = vault.UnlockOrder.Select((type, index) => (Type: type, View: Line(type, index, vault.UnlockOrder.Count))).ToList();
        var foot = page.Strip(1700, 160);
        var small = foot.RightPart(500);
        var unlock = Button(foot.LeftPart(480), "UNLOCK", Theme.Yellow).Named("UnlockVault");
        var save = Button(small.Column(0, 2, 20), "SAVE", Theme.Blue).Named("SaveVault");
        var load = Button(small.Column(1, 2, 20), "LOAD", Theme.Blue).Named("LoadVault");
        // Nothing here refreshes the rows: the Restyle that Line adds to each of them reads the
        // vault again.
        unlock.Clicked += vault.UnlockNextVault;
        save.Clicked += vault.SaveData;
        load.Clicked += vault.LoadData;
        stage.Show(Layer(
            "Vault", Sorting.Screen,
            [MenuBackground(Theme.PopupBlue), ScreenTitle("VAULT", y: 60), .. rows.Select(row => (Piece)row.View), unlock, save, load]));
        await stage.Step("all tracks are locked", 1);
        // A locked track has the value 1, a factor that changes nothing.
        stage.Check(vault.GetVaultValue(OfflineEarningProfit) == 1 && vault.GetUnlockedVaultCount() == 0, "they do nothing");

        // The save falls between the second and the third unlocking, so the vault holds three
        // tracks while the saved data holds two. Loading then has to take the third one back.
        foreach (var button in (string[])["UnlockVault", "UnlockVault", "SaveVault", "UnlockVault"]) await StageFinger.Tap(button);
        await stage.Step("three are unlocked, two of them saved", 1);
        stage.Check(vault.GetUnlockedVaultCount() == 3 && vault.GetNextUnlockCost() == 800, "the fourth has its price");
        await StageFinger.Tap("LoadVault");
        await stage.Step("loaded", 1);
        // The first track in the order is OfflineEarningProfit, so it is among the two that were
        // saved, at its first level: 1 + 0.2 * 1 = 1.2.
        stage.Check(vault.GetUnlockedVaultCount() == 2 && vault.GetVaultValue(OfflineEarningProfit) == 1.2f, "two are left");

        RowView Line(VaultType type, int index, int count)
        {
            // The row keeps this track and asks it for IsUnlocked later on, so the row follows
            // only as long as the vault changes its tracks in place, when loading too.
            var track = vault.GetVaults()[type];
            var price = Label(Box.Fill.RightPart(220), "", Theme.Number, Align.Right);
            var row = Row(
                page.Strip(230, 1430).Line(index, count, 10),
                Shape(Box.Fill.LeftPart(100), vault.GetVaultIcon(type)!),
                Label(Box.Fill.WithoutLeft(120).WithoutRight(240).TopPart(52), track.Header, Theme.Body, Align.Left),
                Label(Box.Fill.WithoutLeft(120).WithoutRight(240).BottomPart(46), track.Description, Theme.Note, Align.Left),
                price);
            row.SceneObject.Add(new Restyle(() =>
            {
                // A locked row shows its cost, an open one its value: OfflineEarningProfit goes
                // from 100 to x1.2. StartCash is read as a double, the way it was entered, and
                // shown in dollars.
                row.State = track.IsUnlocked ? ControlState.Normal : ControlState.Locked;
                price.Value = !track.IsUnlocked ? $"{vault.GetUnlockCost(type):0}"
                    : type == StartCash ? $"${vault.GetVaultValueDouble(type):0}" : $"x{vault.GetVaultValue(type):0.#}";
            }));
            return row;
        }
    }
}
