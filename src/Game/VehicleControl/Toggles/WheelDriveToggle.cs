namespace Hairpin.Game;

/// <summary>The button that switches between front-wheel and four-wheel drive, and shows which is on.</summary>
public sealed class WheelDriveToggle : Component
{
    [Inject("IsAWD")] GenericParameter<bool> _isAWD = null!;

    public required Button Button { get; init; }
    public required SceneObject AllWheelDriveObject { get; init; }
    public required SceneObject FrontWheelDriveObject { get; init; }

    protected override void Listen(Wires wires)
    {
        wires.On(ref Button.Clicked, Toggle);
        wires.On(ref _isAWD.OnValueChanged, Show);
    }

    protected override void Enabled()
    {
        Show(_isAWD.Value);
    }

    void Toggle()
    {
        _isAWD.Value = !_isAWD.Value;
        SoundManager.PlaySound(SoundType.AWDReverse);
    }

    void Show(bool isAWD)
    {
        AllWheelDriveObject.Active = isAWD;
        FrontWheelDriveObject.Active = !isAWD;
    }
}
