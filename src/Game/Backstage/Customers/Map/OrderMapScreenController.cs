/*
 * Decides what the player can do over the map, by the flag that tells looking from ordering.
 * Opening the screen raises the event that makes the map draw its garages and, for an order, send
 * off the plane. The accept button stays hidden until the plane has landed and shrunk away; for a
 * mere look there is a back button instead. The flag lasts as long as the screen.
 */
namespace Hairpin.Game;

/// <summary>The screen over the map of garages: for a new order, or only to look.</summary>
public sealed class OrderMapScreenController : Component, IInitializable
{
    public required QVButton AcceptButton { get; init; }
    public required QVButton BackButton { get; init; }
    public required SceneObject NewCustomerFoundPanel { get; init; }

    public void Initialize()
    {
        EventManager.OnOrderMapOpened?.Invoke();
        AcceptButton.SceneObject.Active = false;
        BackButton.SceneObject.Active = EventManager.OrderMapOpenedForInspect;
        NewCustomerFoundPanel.Active = !EventManager.OrderMapOpenedForInspect;
    }

    public void OnAcceptButtonClick() => EventManager.OnOrderMapClosed?.Invoke();

    public void OnBackButtonClick()
    {
        EventManager.OnOrderMapClosed?.Invoke();
        EventManager.ChangeSceneAdditive?.Invoke(SceneType.Main);
        EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
        EventManager.ResumeGame?.Invoke();
    }

    public void ActivateAcceptButton() => AcceptButton.SceneObject.Active = true;

    public void OpenGarage()
    {
        EventManager.Place.Garage = GarageVisit.Inside;
        EventManager.StartOrderOpened = true;
        EventManager.ChangeSceneAdditive?.Invoke(SceneType.Garage);
    }

    public void OpenGarageForNewDivision()
    {
        // The garage state is set and the scene asked for first, so listeners of the event find
        // both done.
        OpenGarage();
        EventManager.OnGarageOpenedForNewDivision?.Invoke();
    }

    protected override void Created()
    {
        AcceptButton.Clicked += OnAcceptButtonClick;
        BackButton.Clicked += OnBackButtonClick;
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.ActivateOrderMapAcceptButton, ActivateAcceptButton);

    /// <summary>
    /// Without this the next opening for an order would still count as a look, with no plane and no
    /// accept button.
    /// </summary>
    protected override void Destroyed() => EventManager.OrderMapOpenedForInspect = false;
}
