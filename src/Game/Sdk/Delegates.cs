namespace Hairpin.Game;

/// <summary>Whoever knows the game's values, for the events that carry them.</summary>
public interface IVelloranDelegateProvider
{
    string? GetParameter(string paramName);

    Dictionary<string, string> GetParametersForEvent(string eventName);
}

/// <summary>What the outside services may ask of the game.</summary>
public readonly record struct Delegates
{
    /// <summary>The value of one analytics parameter.</summary>
    public Func<string, string?>? GetParameter { get; init; }

    /// <summary>The values that an event carries.</summary>
    public Func<string, Dictionary<string, string>>? GetParametersForEvent { get; init; }

    /// <summary>Whether this player had begun before there were statistics.</summary>
    public Func<bool>? UserExistBeforeSDK { get; init; }
}
