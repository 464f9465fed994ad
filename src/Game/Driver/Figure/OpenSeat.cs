namespace Hairpin.Game;

/// <summary>A seat that can be seen. Its driver comes as soon as what he is made of has been read beside the drive.</summary>
public sealed class OpenSeat : Component
{
    SceneObject? _driver;

    public required Func<SceneObject> Build { get; init; }
    public required Func<bool> IsTaken { get; init; }

    protected override void Started() => TakeSeat().Forget();

    protected override void Frame()
    {
        if (_driver is not null && _driver.Active != IsTaken()) _driver.Active = !_driver.Active;
    }

    async Task TakeSeat()
    {
        await FigureJoints.ReadAhead(Lifetime);
        _driver = SceneObject.Add(Build());
    }
}
