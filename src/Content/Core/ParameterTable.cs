namespace Hairpin.Content;

/// <summary>
/// The parameters that many folders share, and the verbs to declare one: name, starting value and how it is saved. Names are keys of
/// saved games. A feature declares its own in its own folder, marked <see cref="ParametersAttribute"/>. A saved number that isn't finite or lies
/// outside its limits counts as unreadable; one that declares none is at least 0.
/// </summary>
public static class ParameterTable
{
    /// <summary>Every parameter of the game.</summary>
    public static ParameterAsset[] Create() =>
        [.. Marked.With<ParametersAttribute, Func<IEnumerable<ParameterAsset>>>().SelectMany(each => each.Method())];

    [Parameters]
    static IEnumerable<ParameterAsset> Shared() =>
    [
        // Currencies that many features pay and take. Gold and bolts can be overdrawn: whoever takes from them checks the balance.
        P("SoftCurrency", 0d, Saved.Common),
        .. All(0d, Saved.Common, Limits.Signed, "HardCurrency", "UpgradeCurrency"),

        // Where the game is.
        P("ParameterAssetsLoaded", false),
        new("SceneType", new SceneTypeParameter()), new("ScreenType", new ScreenTypeParameter()),
        new("LevelMode", new LevelModeParameter()),
    ];

    public static IEnumerable<ParameterAsset> All<T>(T start, Saved saved, params string[] names) =>
        All(start, saved, Limits.NotNegative, names);

    public static IEnumerable<ParameterAsset> All<T>(T start, Saved saved, Limits limits, params string[] names) =>
        names.Select(name => P(name, start, saved, limits));

    public static ParameterAsset P<T>(string name, T start, Saved saved = Saved.Never) => P(name, start, saved, Limits.NotNegative);

    /// <summary>
    /// One parameter, of the kind that fits its starting value. <paramref name="derive"/> tells a lost number from other common ones:
    /// see <see cref="ParameterAsset.Derive"/>.
    /// </summary>
    public static ParameterAsset P<T>(string name, T start, Saved saved, Limits limits, Func<Func<string, double>, double>? derive = null)
    {
        // A car that has nothing saved starts from the table, not from what the car before it had.
        var reset = saved == Saved.PerLevel;
        return new(name, start switch
        {
            bool value => new BoolParameter(value) { ResetValueOnBind = reset },
            int value => new IntParameter(value) { ResetValueOnBind = reset, Limits = limits },
            float value => new FloatParameter(value) { ResetValueOnBind = reset, Limits = limits },
            double value => new DoubleParameter(value) { ResetValueOnBind = reset, Limits = limits },
            string value => new StringParameter(value) { ResetValueOnBind = reset },
            List<int> value => new IntListParameter(value) { ResetValueOnBind = reset },
            List<string> value => new StringListParameter(value) { ResetValueOnBind = reset },
            RoadQuestData value => new RoadQuestParameter(value) { ResetValueOnBind = reset },
            _ => throw new ArgumentException($"There is no kind of parameter for a {typeof(T).Name}."),
        }, saved)
        { Derive = derive };
    }
}
