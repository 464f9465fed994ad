namespace Hairpin.Game;

/// <summary>Carries a car's luggage, which is modelled to lie on a roof rack. Without one it lies on the roof itself.</summary>
public sealed class RoofLoad : Component
{
    /// <summary>What a board under the luggage keeps of the rack's height, so that a domed roof doesn't come through.</summary>
    const float RackHeight = 0.1f, BoardHeight = 0.03f;

    public required CustomizationController Controller { get; init; }
    public required PartCustomizationHandler Rack { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref Controller.Applied, Settle);

    void Settle(CustomizationItemBase item) =>
        Transform.LocalPosition = new(0, Rack.GetInstances().Count > 0 ? 0 : BoardHeight - RackHeight, 0);
}
