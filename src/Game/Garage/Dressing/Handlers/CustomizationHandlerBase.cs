namespace Hairpin.Game;

/// <summary>Knows how one slot of one car is built: where its part goes, or which surfaces its paint reaches.</summary>
public abstract class CustomizationHandlerBase : Component
{
    /// <summary>What the car shows in this slot.</summary>
    public CustomizationItemBase? Item { get; private set; }

    /// <summary>An item of another kind is refused, and what the car shows stays.</summary>
    public void Apply(CustomizationItemBase item)
    {
        if (!Takes(item))
        {
            Refuse(item);
            return;
        }
        Item = item;
        Tween.KillAll(this);
        Rebuild();
    }

    /// <summary>Another slot of the same car has changed.</summary>
    public virtual void Follow(CustomizationItemBase other) { }

    /// <summary>Lets the player watch the item that has just been applied arrive.</summary>
    public abstract void Reveal();

    protected abstract bool Takes(CustomizationItemBase item);

    /// <summary>Tells developers about an item that it doesn't take.</summary>
    protected virtual void Refuse(CustomizationItemBase item) =>
        CustomizationLogger.LogWarning($"Unsupported customization item type: {item.GetType().Name}");

    protected abstract void Rebuild();
}
