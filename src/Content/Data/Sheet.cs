using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;
using Microsoft.VisualBasic.FileIO;

namespace Hairpin.Content;

/// <summary>
/// Reads the files of content/sheets. A row is a class whose properties are the columns; enums stand by name, numbers have a decimal
/// point, an empty cell keeps the property's default. Whatever is wrong is told in one sentence with sheet, row and column.
/// </summary>
public static class Sheet
{
    static readonly ConcurrentDictionary<(string Name, Type Row), object> Cache = new();
    static readonly ConditionalWeakTable<object, string> Places = [];

    /// <summary>The rows of content/sheets/NAME.csv. All games of the process share them, so they must never be changed.</summary>
    public static IReadOnlyList<T> Read<T>(string name) where T : class, new() =>
        (IReadOnlyList<T>)Cache.GetOrAdd((name, typeof(T)), _ => Parse<T>(name, TextOf(name)));

    public static string TextOf(string name) => File.ReadAllText(ContentFiles.PathOf(FileOf(name)));

    public static string? TextIfAny(string name) => ContentFiles.Exists(FileOf(name)) ? TextOf(name) : null;

    public static IReadOnlyList<T> Parse<T>(string name, string text) where T : class, new()
    {
        List<T> rows = [];
        PropertyInfo[]? columns = null;
        foreach (var (place, cells) in Lines(name, text))
        {
            if (columns is null)
            {
                columns = [.. cells.Select(cell => PropertyOf<T>(place, cell, cells))];
                continue;
            }
            if (cells.Length != columns.Length) throw Miscounted(place, cells.Length, columns.Length);

            var row = new T();
            Places.Add(row, place);
            foreach (var (column, cell) in columns.Zip(cells)) Fill(row, column, cell, $"{place}, column {column.Name}");
            rows.Add(row);
        }
        return rows;
    }

    /// <summary>A sheet that holds one record, a line for each property: its name, its value, and any notes.</summary>
    public static T ParseRecord<T>(string name, string text) where T : class, new()
    {
        var record = new T();
        var lines = Lines(name, text).ToList();
        string[] names = [.. lines.Select(line => line.Cells[0])];
        foreach (var (place, cells) in lines.Skip(1))
        {
            // Extra cells aren't taken for notes: a decimal comma would turn 0,5 into the value 0 with the note 5.
            if (cells.Length > lines[0].Cells.Length) throw Miscounted(place, cells.Length, lines[0].Cells.Length);
            Fill(record, PropertyOf<T>(place, cells[0], names), cells.ElementAtOrDefault(1) ?? "", $"{place}, column Value");
        }
        return record;
    }

    /// <summary>What to throw about a cell that could be read but makes no sense.</summary>
    public static ReadableException Fault(object row, string column, FormattableString complaint)
    {
        var place = Places.TryGetValue(row, out var known) ? known : row.GetType().Name;
        return new($"{place}, column {column}: {FormattableString.Invariant(complaint)}.");
    }

    public static void RequireAbove(double bound, object row, string column, double value)
    {
        if (value <= bound) throw Fault(row, column, $"it must be more than {bound}");
    }

    public static void RequireNotNegative(object row, string column, double value)
    {
        if (value < 0) throw Fault(row, column, $"it can't be less than 0");
    }

    /// <summary>For what leads from one level to the next. It would be wasted on the last one, behind which nothing comes.</summary>
    public static void RequireGoal(object row, string column, double value, bool isLast)
    {
        if (!isLast) RequireAbove(0, row, column, value);
        else if (value != 0) throw Fault(row, column, $"it must be 0: nothing comes after the last level");
    }

    /// <param name="terms">One of them is enough.</param>
    public static void RequireWords(object row, string column, params IReadOnlyList<string> terms)
    {
        if (!terms.Any(Localization.HasTerm)) throw Fault(row, column, $"content/texts has no words for it; its term is {terms[^1]}");
    }

    public static void RequireOneRowEach<TRow, TKey>(string name, IEnumerable<TRow> rows, Func<TRow, TKey> keyOf, IEnumerable<TKey> keys)
    {
        var rowsByKey = rows.ToLookup(keyOf);
        foreach (var key in keys)
        {
            var count = rowsByKey[key].Count();
            if (count != 1) throw new ReadableException($"content/sheets/{name}.csv needs one row for {key}, and has {count}.");
        }
    }

    static string FileOf(string name) => $"{ExcelDataConfig.RawDataPath}/{name}.csv";

    static ReadableException Miscounted(string place, int cells, int columns) =>
        new($"{place}: there are {cells} cells for {columns} columns; check its commas.");

    static IEnumerable<(string Place, string[] Cells)> Lines(string name, string text)
    {
        // The last line is a note of our own: behind the end the parser would no longer tell its place.
        using var parser = new TextFieldParser(new StringReader(text + "\n#")) { Delimiters = [","], CommentTokens = ["#"] };
        while (Next() is { } cells)
        {
            if (cells is [var only] && only.Contains(';'))
                throw new ReadableException($"content/sheets/{name}.csv has semicolons between its cells. Save it with commas.");
            if (cells.Any(cell => cell.Length > 0)) yield return ($"content/sheets/{name}.csv, row {parser.LineNumber - 1}", cells);
        }

        string[]? Next()
        {
            try
            {
                return parser.ReadFields();
            }
            catch (MalformedLineException error)
            {
                throw new ReadableException($"content/sheets/{name}.csv, row {error.LineNumber}: its quotes don't match.", error);
            }
        }
    }

    static PropertyInfo PropertyOf<T>(string place, string name, string[] allNames)
    {
        if (allNames.Count(other => other.Equals(name, StringComparison.OrdinalIgnoreCase)) > 1)
            throw new ReadableException($"{place}, column {name}: this name is there twice.");

        var known = typeof(T).GetProperties().Where(property => property.CanWrite).ToList();
        return known.Find(property => property.Name.Equals(name, StringComparison.OrdinalIgnoreCase))
            ?? throw new ReadableException($"{place}, column {name}: this name is unknown; use {Choice(known.Select(each => each.Name))}.");
    }

    static void Fill(object row, PropertyInfo column, string cell, string place)
    {
        var type = Nullable.GetUnderlyingType(column.PropertyType) ?? column.PropertyType;
        if (cell.Length > 0)
            column.SetValue(row, Convert(cell, type) ?? throw new ReadableException($"{place}: \"{cell}\" is not {Describe(type)}."));
    }

    static object? Convert(string cell, Type type)
    {
        if (type.IsEnum) return Enum.IsDefined(type, cell) ? Enum.Parse(type, cell) : null;
        if (type == typeof(Color)) return ParserColorResult.Read(cell) is { success: true, color: var color } ? color : null;

        var isNumber = double.TryParse(cell, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            && double.IsFinite(number);
        return Type.GetTypeCode(type) switch
        {
            TypeCode.String => cell,
            TypeCode.Boolean => bool.TryParse(cell, out var truth) ? truth : null,
            TypeCode.Int32 => isNumber && number == (int)number ? (int)number : null,
            TypeCode.Single => isNumber && float.IsFinite((float)number) ? (float)number : null,
            TypeCode.Double => isNumber ? number : null,
            _ => throw new NotSupportedException($"A sheet can't hold a {type.Name}."),
        };
    }

    static string Describe(Type type) =>
        type.IsEnum ? Choice(Enum.GetNames(type))
        : type == typeof(Color) ? "a colour such as e8452c"
        : type == typeof(bool) ? "TRUE or FALSE"
        : type == typeof(int) ? "a whole number"
        : "a number such as 12 or 1.5";

    static string Choice(IEnumerable<string> names) => $"one of {string.Join(", ", names)}";
}
