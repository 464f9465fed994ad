/*
 * Makes console rows from the registered parameters and from EventManager's public static members.
 * A parameter's buttons work on its text form and pass through Change, which also saves and tells
 * listeners; a flag of the hub is written directly by reflection.
 */
using System.Globalization;
using System.Reflection;

namespace Hairpin.Game;

/// <summary>Lists the parameters and the hub's shared values for the developer console, with buttons that fit each kind of value.</summary>
public sealed class ParameterEditor(ParameterRegistry parameters, ILevelDatabaseProvider levels)
{
    /// <summary>The saved ones come first; a change to one of them is saved at once.</summary>
    public IEnumerable<DevRow> Parameters() =>
        from asset in parameters.OrderByDescending(asset => asset.IsSaved)
        let steps = Steps(asset.Instance.GetGenericValueType(), asset.GetAsString, text => Change(asset, () => asset.SetFromString(text)))
        select new DevRow(asset.Name, asset.GetAsString, [.. steps, new("reset", () => Change(asset, asset.Instance.Reset))]);

    /// <summary>Only flags can be changed; the hub is not saved.</summary>
    public static IEnumerable<DevRow> HubValues()
    {
        const BindingFlags Shared = BindingFlags.Public | BindingFlags.Static;
        // Constants can't be set, and delegates are the hub's events rather than values, so both
        // are left out.
        var fields = from field in typeof(EventManager).GetFields(Shared)
                     where !field.IsLiteral && !field.FieldType.IsAssignableTo(typeof(Delegate))
                     select new DevRow(field.Name, () => field.GetValue(null), field.FieldType == typeof(bool) ? [Flip(field)] : []);
        var properties = from property in typeof(EventManager).GetProperties(Shared)
                         select new DevRow(property.Name, () => property.GetValue(null));
        return fields.Concat(properties).OrderBy(row => row.Name, StringComparer.Ordinal);

        static DevAction Flip(FieldInfo flag) => new("flip", () => flag.SetValue(null, flag.GetValue(null) is false));
    }

    static DevAction[] Steps(Type type, Func<string> get, Action<string> set)
    {
        // Has to come before the check for primitives, as bool is one too and would get the number
        // buttons.
        if (type == typeof(bool)) return [new("flip", () => set((!bool.Parse(get())).ToString()))];
        if (type.IsEnum) return [new("next", () => set(Next(Enum.GetNames(type), get())))];
        if (!type.IsPrimitive) return [];
        return [Step("-1", value => value - 1), Step("+1", value => value + 1), Step("x10", value => value * 10)];

        // The text is read at the click, so steps add up: "2.5" becomes "25" with x10, then "26"
        // with +1. One culture both ways keeps the decimal point readable.
        DevAction Step(string label, Func<double, double> change) =>
            new(label, () => set(change(double.Parse(get(), CultureInfo.InvariantCulture)).ToString(CultureInfo.InvariantCulture)));

        // The last name leads back to the first: of three, index 2 gives 3 % 3 = 0. An unknown
        // name gives -1 and so the first as well.
        static string Next(string[] names, string name) => names[(Array.IndexOf(names, name) + 1) % names.Length];
    }

    void Change(ParameterAsset asset, Action change)
    {
        // Must run before the save, which takes the asset as it then stands. Both currency events
        // follow whichever parameter was changed.
        change();
        SaveSystem.SaveParameterAsset(asset, levels.GetCurrentLevelID(), levels.GetUniqueSaveKey(levels.GetCurrentLevelData()) ?? "");
        EventManager.OnSoftCurrencyChanged?.Invoke();
        EventManager.OnHardCurrencyChanged?.Invoke();
    }
}
