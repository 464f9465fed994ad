namespace Hairpin.Game;

/// <summary>Unmarked buttons that, tapped in the right order, do something. A wrong tap doesn't begin a new try.</summary>
public sealed class HiddenSequence : Component
{
    int _rightTaps;

    public required IReadOnlyList<Button> Buttons { get; init; }

    /// <summary>Indices into <see cref="Buttons"/>.</summary>
    public required IReadOnlyList<int> CorrectOrder { get; init; }

    public required Action Completed { get; init; }

    protected override void Created()
    {
        foreach (var (index, button) in Buttons.Index()) button.Clicked += () => Step(index);
    }

    void Step(int button)
    {
        _rightTaps = button == CorrectOrder[_rightTaps] ? _rightTaps + 1 : 0;
        if (_rightTaps < CorrectOrder.Count) return;
        _rightTaps = 0;
        Completed();
    }
}
