namespace Hairpin.Game;

/// <summary>Something that the developer's automatic buyer can buy.</summary>
public sealed class TestUpgradeDataRaw
{
    public TestUpgradeTypes UpgradeType { get; init; }
    public string Debug { get; init; } = "";
}
