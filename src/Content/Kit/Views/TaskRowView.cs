namespace Hairpin.Content;

/// <summary>A task in a list. The state of its row is that of the whole.</summary>
/// <param name="Points">Null where tasks give none.</param>
public sealed record TaskRowView(RowView Row, Text Task, BarView Progress, KitButton Collect, AmountView Reward, AmountView? Points, Image? Kind);
