using System.Globalization;

namespace Hairpin.Game;

/// <summary>A page of the developer console. Its rows are listed anew several times a second.</summary>
public sealed record DevPage(string Title, Func<IEnumerable<DevRow>> Rows);

/// <summary>A line of the developer console: a name, a value that is read several times a second, and up to six buttons.</summary>
public sealed record DevRow(string Name, Func<object?>? Value = null, params DevAction[] Actions)
{
    /// <summary>Lets a developer type over the value, and hears of it when he has finished.</summary>
    public Action<string>? Entered { get; init; }

    /// <summary>The same, and hears of every letter.</summary>
    public Action<string>? Typed { get; init; }

    public bool IsEditable => (Entered ?? Typed) is not null;

    /// <summary>For a number that can be typed over. Anything else changes nothing.</summary>
    public Action<double> EnteredNumber
    {
        init => Entered = text =>
        {
            if (double.TryParse(text, CultureInfo.InvariantCulture, out var number)) value(number);
        };
    }
}

/// <summary>A button of the developer console. The buttons of a row share its right half: six have room for four letters each.</summary>
public sealed record DevAction(string Label, Action Run);
