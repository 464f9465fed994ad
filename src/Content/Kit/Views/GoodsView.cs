namespace Hairpin.Content;

/// <summary>Something for sale: what it is called, its picture and how much of it there is.</summary>
public sealed class GoodsView : AmountView
{
    public required Text Title { get; init; }
}
