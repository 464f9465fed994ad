using System.Reflection;
using System.Runtime.CompilerServices;

namespace Hairpin.Content;

/// <summary>Reads and checks all sheets of the game, once for the process.</summary>
public static class GameSheets
{
    static readonly Lazy<CrestwayData> Checked = new(() => Load(Sheet.TextIfAny));
    static readonly Lazy<GameSettings> CheckedSettings = new(() => LoadSettings(Sheet.TextOf("GameSettings")));

    public static CrestwayData Data => Checked.Value;
    public static GameSettings Settings => CheckedSettings.Value;

    /// <param name="textOf">The text of a sheet by its name; null if there is no such sheet.</param>
    public static CrestwayData Load(Func<string, string?> textOf)
    {
        var data = Activator.CreateInstance<CrestwayData>();
        foreach (var list in typeof(CrestwayData).GetProperties())
        {
            var parse = typeof(Sheet).GetMethod(nameof(Sheet.Parse))!.MakeGenericMethod(list.PropertyType.GenericTypeArguments);
            var rows = parse.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [list.Name, textOf(list.Name) ?? ""], null);
            if (rows is IReadOnlyList<object> { Count: 0 } && list.IsDefined(typeof(RequiredMemberAttribute)))
                throw new ReadableException($"content/sheets/{list.Name}.csv is missing or has no rows, and the game can't do without it.");
            list.SetValue(data, rows);
        }
        Check(data, Sheet.Parse<CarLook>("CarLooks", textOf("CarLooks") ?? ""));
        return data;
    }

    public static GameSettings LoadSettings(string text)
    {
        var settings = Sheet.ParseRecord<GameSettings>("GameSettings", text);
        if (settings.GroupA_MoneyEarnInterval <= 0)
            throw new ReadableException(
                $"content/sheets/GameSettings.csv: {nameof(settings.GroupA_MoneyEarnInterval)} must be more than 0.");
        // A file that was cut off would otherwise play with other numbers, and nobody would know.
        foreach (var setting in typeof(GameSettings).GetProperties())
        {
            if (!text.Contains($"\n{setting.Name},", StringComparison.OrdinalIgnoreCase))
                throw new ReadableException($"content/sheets/GameSettings.csv has no line for {setting.Name}.");
        }
        return settings;
    }

    /// <summary>All checks run at once. Of those that find a fault, the first in their order tells it.</summary>
    static void Check(CrestwayData data, IReadOnlyList<CarLook> looks)
    {
        Task[] checks =
        [
            Task.Run(() => CarSheetCheck.Run(data, looks)),
            Task.Run(() => RoadSheetCheck.Run(data)),
            .. Marked.With<SheetCheckAttribute, Action<CrestwayData>>().Select(check => Task.Run(() => check.Method(data))),
        ];
        foreach (var check in checks) check.GetAwaiter().GetResult();
    }
}
