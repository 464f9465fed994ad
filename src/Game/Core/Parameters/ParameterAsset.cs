namespace Hairpin.Game;

/// <summary>Whether and where a parameter outlives the session.</summary>
public enum Saved { Never, Common, PerLevel }

/// <summary>A row of the parameter table: a parameter, the name under which it is injected and saved, and how it is saved.</summary>
public sealed class ParameterAsset(string name, IParameter instance, Saved saved = Saved.Never) : IStringConvertible
{
    public string Name => name;

    public IParameter Instance => instance;

    /// <summary>The preference key; for a per-level value, its first part.</summary>
    public string SaveKey => name;

    public bool IsSaved => saved != Saved.Never;

    public bool SaveByLevel => saved == Saved.PerLevel;

    /// <summary>
    /// What a common number must have been, told from the others, for a save that has lost it. It is asked with a function that gives
    /// another common number by its name; one that is lost too is at its start.
    /// </summary>
    public Func<Func<string, double>, double>? Derive { get; init; }

    public void SetFromString(string text) => instance.SetFromString(text);

    public string GetAsString() => instance.GetAsString();
}
