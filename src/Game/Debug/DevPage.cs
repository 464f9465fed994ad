namespace Hairpin.Game;

/// <summary>A page of the developer console. Its rows are listed anew several times a second.</summary>
public sealed record DevPage(string Title, Func<IEnumerable<DevRow>> Rows, Key? Shortcut = null);

/// <summary>A line of the developer console: a name, a value that is read several times a second, and up to six buttons.</summary>
public sealed record DevRow(string Name, Func<object?>? Value = null, params DevAction[] Actions);

/// <summary>A button of the developer console. The buttons of a row share its right half: six have room for four letters each.</summary>
public sealed record DevAction(string Label, Action Run);
