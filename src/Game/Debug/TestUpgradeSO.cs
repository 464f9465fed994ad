using static Hairpin.Game.TestUpgradeTypes;

namespace Hairpin.Game;

/// <summary>Something that the <see cref="AutomaticBuyer"/> buys, and how the console calls it.</summary>
public sealed record TestUpgradeDataRaw(TestUpgradeTypes UpgradeType, string Debug);

/// <summary>The list of it. It is written here; no sheet changes it.</summary>
public sealed class TestUpgradeSO : IExcelDataSO
{
    public string SheetName => "TestUpgrade";

    public IReadOnlyList<TestUpgradeDataRaw> Upgrades { get; } =
        [new(Stamina, "stamina"), new(Power, "power"), new(Income, "income")];
}
