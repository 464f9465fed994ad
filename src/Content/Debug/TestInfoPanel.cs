namespace Hairpin.Content;

/// <summary>Keeps the figures of the drive in view while the console is closed.</summary>
public sealed class TestInfoPanel : Component
{
    const double SecondsPerRefresh = 0.2;

    SceneObject? _panel;
    Text _words = null!;
    DriveReadings _readings = null!;
    double _nextRefresh;

    protected override void Listen(Wires wires) => wires.On(ref EventManager.ToggleTestInfoPanel, Show);

    protected override void Frame()
    {
        if (_panel is not { Active: true } || Time.Unscaled < _nextRefresh) return;

        _nextRefresh = Time.Unscaled + SecondsPerRefresh;
        _words.Value = string.Join('\n', _readings.Rows.Select(row => $"{row.Name}: {row.Value!()}"));
    }

    void Show(bool isShown)
    {
        _panel ??= Build();
        _panel.Active = isShown;
    }

    SceneObject Build()
    {
        _words = Kit.Group("Words", Box.Fill.Inset(16, 8))
            .Add(new Text { Style = new(26, Color.White), Align = Align.Left, Wraps = true, IsLiteral = true });
        var plate = Kit.Shape(Box.Fill.Strip(1010, 124).RightPart(620), new Plate(12, Theme.Ink.WithAlpha(0.8f)), _words);
        _readings = plate.SceneObject.Add(new DriveReadings());
        return SceneObject.Add(plate.SceneObject);
    }
}
