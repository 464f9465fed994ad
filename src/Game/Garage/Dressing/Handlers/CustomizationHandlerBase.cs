namespace Hairpin.Game;

/// <summary>Knows how one slot of one car is built: where its part goes, or which surfaces its paint reaches.</summary>
public abstract class CustomizationHandlerBase : Component
{
    /// <summary>What the car shows in this slot.</summary>
    public CustomizationItemBase? Item { get; private set; }

    public void Apply(CustomizationItemBase item)
    {
        Item = item;
        Tween.KillAll(this);
        Rebuild();
    }

    /// <summary>Another slot of the same car has changed.</summary>
    public virtual void Follow(CustomizationItemBase other) { }

    /// <summary>Lets the player watch the item that has just been applied arrive.</summary>
    public abstract void Reveal();

    protected abstract void Rebuild();
}
