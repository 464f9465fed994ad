namespace Hairpin.Game;

/// <summary>
/// Looks into the running game and changes it, while the car drives on above it. With <c>--dev</c>, F1 or its tab opens it; in a
/// player's game only the pass phrase does. It knows no page of its own: each folder adds what it has to show.
/// </summary>
public sealed class DebugConsole : Component
{
    const string FirstPage = "Drive";

    DebugConsoleSheet? _sheet;

    /// <summary>Built when it is first opened, which in most games is never.</summary>
    public required Func<DebugConsoleSheet> Template { get; init; }

    /// <summary>Pages of one title are one page.</summary>
    public required IReadOnlyList<DevPage> Pages { get; init; }

    /// <summary>The actions that components have added since it was opened.</summary>
    public List<DebugMethod> Options { get; } = [];

    public bool IsOpen => _sheet?.SceneObject.Active == true;

    public void Toggle()
    {
        if (IsOpen) Hide();
        else Show();
    }

    public void Show() => Show(_sheet?.Page ?? FirstPage);

    public void Show(string page)
    {
        if (!IsOpen)
        {
            Options.Clear();
            EventManager.OpenDebugConsole?.Invoke();
        }
        _sheet ??= Build();
        _sheet.SceneObject.Active = true;
        _sheet.Open(page);
    }

    /// <summary>For <see cref="EventManager.OpenDebugConsole"/>; at the next opening the list is made anew.</summary>
    public void Add(DebugMethod option) => Options.Add(option);

    public void Hide() => _sheet?.SceneObject.Active = false;

    protected override void Frame()
    {
        if (Keyboard.Pressed(Key.F1)) Toggle();
    }

    DebugConsoleSheet Build()
    {
        var sheet = Template();
        SceneObject.Add(sheet.SceneObject);
        return sheet;
    }
}
