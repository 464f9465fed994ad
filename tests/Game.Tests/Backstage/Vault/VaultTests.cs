/*
 * Checks that vaults unlock along UnlockOrder, even when one further on was unlocked out of turn.
 */
using static Hairpin.Game.VaultType;

namespace Hairpin.Game.Tests;

public sealed class VaultTests
{
    [Fact]
    public void Tracks_open_in_their_order_whatever_was_unlocked_beside_it()
    {
        var vault = new VaultDataHolderSO { UnlockOrder = [OfflineEarningProfit, StartCash, ReceiveKey], UnlockCosts = [10, 20] };
        vault.AddVaultEntry(OfflineEarningProfit, 1, 5, 1.5f);
        vault.AddDoubleVaultEntry(StartCash, 1, 5, 700);
        vault.AddVaultEntry(ReceiveKey, 1, 5, 0);
        vault.GetVaults()[StartCash].IsUnlocked = true;

        // StartCash is open but second in order, so the count is still 0 and the first cost
        // applies. Unlocking the first vault makes the count jump to 2, and with no third cost the
        // answer is -1. ReceiveKey, still locked, reads as 1 although it was added with 0.
        Assert.Equal((0, 10.0), (vault.GetUnlockedVaultCount(), vault.GetNextUnlockCost()));
        vault.UnlockNextVault();
        Assert.Equal((2, -1.0, false), (vault.GetUnlockedVaultCount(), vault.GetNextUnlockCost(), vault.IsNextVaultUnlockable()));
        Assert.Equal((1.5f, 700.0, 1f), (vault.GetVaultValue(OfflineEarningProfit), vault.GetVaultValueDouble(StartCash), vault.GetVaultValue(ReceiveKey)));
    }
}
