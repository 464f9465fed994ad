namespace Hairpin.Game;

/// <summary>Hides a model of the driver while a garage is open, even if its own object is switched off then.</summary>
public sealed class DriverVisibilitySetter : Component
{
    public SceneObject? DriverObject { get; init; }

    protected override void Created()
    {
        EventManager.OnGarageOpened += Hide;
        EventManager.OnGarageOpenedForNewDivision += Hide;
        EventManager.GarageFrontOpened += Hide;
        EventManager.OnGarageClosed += Show;
        EventManager.GarageFrontClosed += Show;
    }

    protected override void Started()
    {
        if (EventManager.IsGarageOpened) Hide();
    }

    protected override void Destroyed()
    {
        EventManager.OnGarageOpened -= Hide;
        EventManager.OnGarageOpenedForNewDivision -= Hide;
        EventManager.GarageFrontOpened -= Hide;
        EventManager.OnGarageClosed -= Show;
        EventManager.GarageFrontClosed -= Show;
    }

    void Hide() => DriverObject?.Active = false;

    void Show() => DriverObject?.Active = true;
}
