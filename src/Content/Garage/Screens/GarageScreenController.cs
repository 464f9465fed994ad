namespace Hairpin.Content;

/// <summary>The garage's tabs, one for each slot that the current car's tuning opens, and the items of the chosen one.</summary>
public class GarageScreenController : Component, IInitializable, ICustomizaitonScreen
{
    [Inject] protected ICarModificationProvider _carModification = null!;

    CustomizationPanelTabButton? _selectedTabButton;

    public required IReadOnlyList<CustomizationPanelTabButton> TabButtons { get; init; }
    public required CustomizationPanelItemContent ItemContent { get; init; }

    /// <summary>The row of tabs, which can be longer than the screen is wide.</summary>
    public required RectTransform TabButtonsContent { get; init; }

    public virtual void Initialize()
    {
        SetUpTabs();
        SelectFirstTab();
    }

    public void OnButtonClicked(CustomizationPanelTabButton tabButton)
    {
        if (tabButton == _selectedTabButton) return;
        _selectedTabButton = tabButton;
        foreach (var tab in TabButtons) tab.SetSelectedState(tab == tabButton);
        ItemContent.FillContent(tabButton.CustomizationType, tabButton.ConnectedTuningItem);
        EventManager.OnGarageTabButtonClicked?.Invoke(tabButton.CustomizationType);
        ShowAmongOthers(tabButton);
    }

    /// <summary>Begins with what was just won, or with what else is new, or at least with a tab that is open, and moves it into sight.</summary>
    /// <returns>Whether a tab is open.</returns>
    public bool SelectInterestingTab()
    {
        var open = TabButtons.Where(tab => tab.SceneObject.Active && tab.IsOpen).ToList();
        var chosen = open.Find(tab => tab is { HasNews: true, HasNewPart: true }) ?? open.Find(tab => tab.HasNews) ?? open.Find(tab => tab.HasNewPart)
            ?? (_selectedTabButton is { IsOpen: true } ? _selectedTabButton : open.FirstOrDefault());
        if (chosen is null) return false;

        OnButtonClicked(chosen);
        chosen.SetSelectedState(isSelected: true);

        ShowAmongOthers(chosen);
        return true;
    }

    protected void SetUpTabs()
    {
        _selectedTabButton = null;
        TabButtonsContent.AnchoredPosition = Vector2.Zero;
        if (_carModification.TestCustomization() || _carModification.GetCurrentLevelData() is not { } level) return;

        var steps = _carModification.GetSelectedCarTuningItems(level).TuningItemList;
        foreach (var tab in TabButtons)
        {
            var own = steps.Where(step => step.Type == tab.CustomizationType && !step.SingleModify).ToList();
            tab.SceneObject.Active = own.Count > 0;
            if (own.Count > 0) tab.Initialize(own.Find(step => step.UnlockTab));
        }
    }

    /// <summary>While the tabs wait behind the cars, the first one is chosen, open or not: paint shows the whole car.</summary>
    protected void SelectFirstTab()
    {
        if (TabButtonsContent.GetInParents<CanvasGroup>() is not { Alpha: 0 } && SelectInterestingTab()) return;
        if (TabButtons.FirstOrDefault(tab => tab.SceneObject.Active) is { } first) OnButtonClicked(first);
    }

    /// <summary>With its neighbours on both sides, so that nobody misses those beyond the row's end.</summary>
    void ShowAmongOthers(CustomizationPanelTabButton tab) => TabButtonsContent.GetInParents<ScrollRect>()?.CenterOn(tab.RectTransform);
}
