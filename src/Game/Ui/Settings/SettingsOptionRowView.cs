namespace Hairpin.Game;

/// <summary>A row whose arrows step round a list of choices, again and again while one is held. It knows nothing of what it sets.</summary>
public sealed class SettingsOptionRowView : Component
{
    const float RepeatDelay = 0.4f;
    const float RepeatInterval = 0.08f;

    ISettingsRowDriver? _driver;
    string[] _labels = [];
    float _untilRepeat = RepeatDelay;

    public required Button LeftButton { get; init; }
    public required Text ValueText { get; init; }
    public required Button RightButton { get; init; }

    public void Init(ISettingsRowDriver driver)
    {
        _driver = driver;
        _labels = driver.GetOptionLabels();
        RefreshValueDisplay();
    }

    public void RefreshValueDisplay()
    {
        if (_driver is not null && _labels.Length > 0)
            ValueText.Term = $"Settings/{_labels[Math.Clamp(_driver.GetCurrentIndex(), 0, _labels.Length - 1)]}";
    }

    public void StepLeft() => Step(-1);

    public void StepRight() => Step(1);

    protected override void Created()
    {
        LeftButton.Clicked += StepLeft;
        RightButton.Clicked += StepRight;
    }

    protected override void Frame()
    {
        // One slow frame must not turn a tap into a hold: its second step would undo the first.
        var held = MathF.Min(Time.UnscaledDelta, RepeatInterval);
        _untilRepeat = LeftButton.IsPressed || RightButton.IsPressed ? _untilRepeat - held : RepeatDelay;
        if (_untilRepeat > 0) return;
        _untilRepeat += RepeatInterval;
        Step(LeftButton.IsPressed ? -1 : 1);
    }

    void Step(int by)
    {
        if (_driver is null || _labels.Length == 0) return;
        _driver.SelectIndex((_driver.GetCurrentIndex() + by + _labels.Length) % _labels.Length);
        RefreshValueDisplay();
    }
}
