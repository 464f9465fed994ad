namespace Hairpin.Engine;

/// <summary>One of several choices. A tap shows them all; another tap chooses, or closes them again.</summary>
public sealed class Dropdown : Button
{
    SceneObject? _list;

    /// <summary>With the index of what the player has chosen.</summary>
    public event Action<int>? ValueChanged;

    /// <summary>Shows what is chosen.</summary>
    public required Text Label { get; init; }

    /// <summary>Builds the opened list. Its buttons call <see cref="Choose"/>, and its backdrop <see cref="Close"/>.</summary>
    public required Func<Dropdown, SceneObject> List { get; init; }

    public IReadOnlyList<string> Options
    {
        get;
        set
        {
            field = value;
            Value = Math.Clamp(Value, 0, Math.Max(0, value.Count - 1));
        }
    } = [];

    /// <summary>The index of the chosen option. Setting it tells nobody.</summary>
    public int Value
    {
        get;
        set
        {
            field = value;
            Label.Value = value < Options.Count ? Options[value] : "";
        }
    }

    public bool IsOpen => _list is not null;

    public void Choose(int index)
    {
        Close();
        if (index == Value) return;

        Value = index;
        ValueChanged?.Invoke(index);
    }

    public void Close()
    {
        _list?.Destroy();
        _list = null;
    }

    protected override void Click()
    {
        base.Click();
        if (IsOpen) Close();
        else SceneObject.Add(_list = List(this));
    }

    protected override void Disabled()
    {
        base.Disabled();
        Close();
    }
}
