namespace Hairpin.Game;

/// <summary>Makes the button on its object ask for a screen.</summary>
public sealed class ScreenOpener : Component
{
    [Inject] ICurrentEventProvider _eventProvider = null!;

    public ScreenType TargetScreen { get; init; }
    public ShopSectionType TargetShopSection { get; init; } = ShopSectionType.None;

    /// <summary>Goes back to the main screen instead, which closes all popups.</summary>
    public bool RecentMainScreen { get; init; }

    /// <summary>The screen is the door to another road, where the formula car can't follow.</summary>
    bool LeadsOffTheRoad => TargetScreen == ScreenType.DungeonMenu
        || (TargetScreen == ScreenType.EventPopup && _eventProvider.GetCurrentEventType().IsRegional());

    protected override void Created()
    {
        var button = SceneObject.Require<Button>();
        button.Clicked += Open;

        // The cross of a popup lies over some of them, and whoever clicks it twice wants to be rid of popups.
        button.Commits |= !RecentMainScreen;
    }

    void Open()
    {
        if (TargetScreen == ScreenType.Shop) EventManager.ShopSection = TargetShopSection;
        if (EventManager.FormulaActive && LeadsOffTheRoad) EventManager.ShowLockedButtonInfo?.Invoke("Hud/RaceCarActive");
        else EventManager.ChangeScreen?.Invoke(RecentMainScreen ? EventManager.RecentMainScreen : TargetScreen);
    }
}
