namespace Hairpin.Game;

/// <summary>A page of the developer overlay. Its rows are listed anew several times a second.</summary>
public sealed record DevPage(string Title, Func<IEnumerable<DevRow>> Rows, Key? Shortcut = null);

/// <summary>A line of the developer overlay: a name, a value that is read several times a second, and up to four buttons.</summary>
public sealed record DevRow(string Name, Func<object?>? Value = null, params DevAction[] Actions);

/// <summary>A button of the developer overlay. Its label has room for about five letters.</summary>
public sealed record DevAction(string Label, Action Run);
