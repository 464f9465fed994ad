namespace Hairpin.Game;

/// <summary>The driver's screen: tells the inventory when it opens and closes, and leads back to the road.</summary>
public sealed class InventoryScreenController : Component, IInitializable
{
    public required Button CloseButton { get; init; }

    public void Initialize() => InventoryEventManager.OnInventoryOpened?.Invoke();

    protected override void Created() => CloseButton.Clicked += OnCloseButtonClicked;

    protected override void Listen(Wires wires) => wires.On(ref InventoryEventManager.CloseInventory, Leave);

    protected override void Disabled() => InventoryEventManager.OnInventoryClosed?.Invoke();

    static void OnCloseButtonClicked() => InventoryEventManager.CloseInventory?.Invoke();

    static void Leave() => EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
}
