namespace Hairpin.Game;

/// <summary>Leads to the driver once his first chest has been opened.</summary>
public sealed class DriverButtonTutorial : DriverLesson
{
    /// <summary>The car has come to the point of the road at which the driver opens.</summary>
    public bool IsReached { get; private set; }

    protected override void Refresh()
    {
        if (!IsPending || !EventManager.IsTutorialCompleted(TutorialType.TabDependentTuning)) return;

        IsReached |= EventManager.IsFeatureUnlocked(UnlockType.Driver);
        if (IsReached && EventManager.IsTutorialCompleted(TutorialType.InventoryChestOpenButton)) Begin();
    }
}

/// <summary>Tells of the hats, which the driver can wear from a certain point of the road on.</summary>
public sealed class HatButtonTutorial : DriverLesson
{
    /// <summary>The driver's screen has just opened, on his outfits.</summary>
    public override void RemoveHighlight()
    {
        base.RemoveHighlight();
        InventoryEventManager.ActivateTab?.Invoke(ItemType.HatTab);
    }

    protected override void Refresh()
    {
        if (IsPending && EventManager.IsTutorialCompleted(TutorialType.InventoryButtonForce) && EventManager.IsFeatureUnlocked(UnlockType.DriverSlot))
            Begin();
    }
}
