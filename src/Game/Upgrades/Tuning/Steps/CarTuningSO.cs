namespace Hairpin.Game;

/// <summary>The steps of all variants of one car body.</summary>
public sealed record CarTuningSO(CarType CarType, IReadOnlyList<TuningItems> Tunings) : IExcelDataSO
{
    public string SheetName => $"CarTuning_{CarType}";

    public TuningItems? GetTuningItems(CarVariantType variant) => Tunings.FirstOrDefault(steps => steps.CarVariantType == variant);
}
