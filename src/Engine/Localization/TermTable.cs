using Microsoft.VisualBasic.FileIO;

namespace Hairpin.Engine;

/// <summary>All translations: files of comma-separated values with a row for each term and a column for each language.</summary>
sealed class TermTable
{
    static readonly Lazy<TermTable> FromContent = new(() => new TermTable(ContentFiles.In("texts", "*.csv")));

    readonly Dictionary<(string Term, string Language), string> _texts = [];
    readonly List<string> _languages = [];
    readonly List<string> _terms = [];

    public TermTable(IEnumerable<string> files)
    {
        foreach (var file in files) Read(file);
    }

    public static TermTable Shipped => FromContent.Value;

    public IReadOnlyList<string> Languages => _languages;

    /// <summary>In the order of the files; one that is defined twice stands here twice, and its first texts count.</summary>
    public IReadOnlyList<string> Terms => _terms;

    public string? Find(string term, string language) => _texts.GetValueOrDefault((term, language));

    void Read(string file)
    {
        try
        {
            ReadRows(file);
        }
        catch (MalformedLineException error)
        {
            throw new ReadableException($"{Path.GetFileName(file)} in content/texts is damaged: {error.Message}", error);
        }
    }

    void ReadRows(string file)
    {
        using var reader = new TextFieldParser(file) { Delimiters = [","] };
        var header = reader.ReadFields() ?? [];
        if (header.Length < 2)
            throw new ReadableException($"{Path.GetFileName(file)} in content/texts has no columns. Save it with commas between the cells.");
        _languages.AddRange([.. header.Skip(1).Except(_languages)]);
        while (reader.ReadFields() is { } row)
        {
            if (row.Length != header.Length)
            {
                throw new ReadableException(
                    $"\"{row[0]}\" in {Path.GetFileName(file)} has {row.Length} cells, not {header.Length}. Quote texts with commas.");
            }
            _terms.Add(row[0]);
            for (var column = 1; column < row.Length; column++)
            {
                if (row[column] != "") _texts.TryAdd((row[0], header[column]), row[column].Replace("\\n", "\n"));
            }
        }
    }
}
