namespace Hairpin.Game;

// The sheets of the garage.
public sealed partial record CrestwayData
{
    public IReadOnlyList<TuningData> TuningData { get; init; } = [];
}
