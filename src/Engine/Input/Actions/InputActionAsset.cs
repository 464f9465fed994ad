using System.Collections;
using Newtonsoft.Json;

namespace Hairpin.Engine;

/// <summary>Some actions that are switched on and off together.</summary>
public sealed class InputActionMap
{
    public required string Name { get; init; }
    public required InputAction[] Actions { get; init; }
    public bool IsEnabled { get; private set; }

    public InputAction this[string name] =>
        Actions.FirstOrDefault(action => action.Name == name) ?? throw new KeyNotFoundException($"The map {Name} has no action \"{name}\".");

    public void Enable() => IsEnabled = true;

    /// <summary>Whatever was worked is let go.</summary>
    public void Disable()
    {
        IsEnabled = false;
        foreach (var action in Actions) action.Rest();
    }
}

/// <summary>A set of devices that belong together, and the bindings for them.</summary>
/// <param name="Devices">Without these it can't be played.</param>
public sealed record InputControlScheme(string Name, IReadOnlyList<string>? Devices = null);

/// <summary>All that can be done with a player's devices, as a text in JSON says it.</summary>
public sealed class InputActionAsset : IEnumerable<InputAction>
{
    const int Version = 1;

    InputActionAsset(string name, InputActionMap[] maps, IReadOnlyList<InputControlScheme> schemes) =>
        (Name, Maps, ControlSchemes) = (name, maps, schemes);

    public string Name { get; }
    public InputActionMap[] Maps { get; }
    public IReadOnlyList<InputControlScheme> ControlSchemes { get; }

    /// <summary>Only bindings of this scheme count; none for all.</summary>
    public string? BindingMask { get; set; }

    public bool IsEnabled => Array.Exists(Maps, static map => map.IsEnabled);

    /// <exception cref="FormatException">The text isn't such an asset.</exception>
    public static InputActionAsset FromJson(string json)
    {
        var content = JsonConvert.DeserializeObject<Content>(json);
        if (content is not { Version: Version }) throw new FormatException("This is no set of input actions that this game can read.");
        return new(content.Name, content.Maps, content.ControlSchemes);
    }

    public void Enable()
    {
        foreach (var map in Maps) map.Enable();
    }

    public void Disable()
    {
        foreach (var map in Maps) map.Disable();
    }

    /// <summary>Reads the devices. Whoever owns the asset calls this once a frame.</summary>
    public void Update()
    {
        foreach (var map in Maps)
        {
            if (!map.IsEnabled) continue;
            foreach (var action in map.Actions) action.Update(BindingMask);
        }
    }

    /// <summary>By its name, which may stand after that of its map and a slash.</summary>
    public InputAction? FindAction(string nameOrPath) =>
        Maps.SelectMany(map => map.Actions, (map, action) => (Path: $"{map.Name}/{action.Name}", action))
            .FirstOrDefault(each => each.Path == nameOrPath || each.action.Name == nameOrPath).action;

    /// <summary>The action that a binding works.</summary>
    public InputAction? FindBinding(InputBinding binding) => this.FirstOrDefault(action => action.Bindings.Contains(binding));

    public IEnumerator<InputAction> GetEnumerator() => Maps.SelectMany(map => map.Actions).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    sealed record Content(string Name, int Version, IReadOnlyList<InputControlScheme> ControlSchemes, InputActionMap[] Maps);
}
