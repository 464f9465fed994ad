/*
 * Builds the list of ordered cars anew on each initialization, and raises the flag with which the
 * map is opened just for looking. Each row is made by the factory, put under the content object
 * and then filled from its car. A row whose tuning is complete may get the tutorial. The garage
 * number and the customer's picture and name follow.
 */
namespace Hairpin.Game;

/// <summary>What the customer of the present garage has ordered: a row for each car.</summary>
public sealed class ProjectScreenController : Component, IInitializable
{
    [Inject] ILevelDatabaseProvider _levelDatabaseProvider = null!;
    [Inject] ICustomerDataProvider _customerDataProvider = null!;

    bool _addedTutorialToCompleteLevel;

    public required SceneObject Content { get; init; }
    public required Func<ProjectSection> ProjectSectionPrefab { get; init; }
    public required Image CustomerImage { get; init; }
    public required Text DivisionText { get; init; }
    public required Text CustomerNameText { get; init; }

    public void Initialize()
    {
        // Rows of an earlier call would otherwise stay above the new ones.
        Content.DestroyChildren();
        var current = _levelDatabaseProvider.GetCurrentLevelData();
        var isNext = false;
        foreach (var car in _levelDatabaseProvider.GetGarageCars())
        {
            var row = ProjectSectionPrefab();
            Content.Add(row.SceneObject);
            row.Initialize(car, completed: false, deliverable: false, isNext, isActive: false);
            // Set after the row is filled, so it holds for the following car: with A, B, C and B
            // current, only C is shown as next.
            isNext = car == current;
            // This reads the counts that the row's initialization has just fetched, so it can't
            // come earlier.
            if (row.IsDeliveryButtonActive()) TeachCompleteCar(row);
        }

        DivisionText.SetTerm("Customers/Number", _levelDatabaseProvider.GetCurrentGarageID());
        if (_customerDataProvider.GetCustomerData() is not { } customer) return;
        CustomerImage.Sprite = customer.CustomerSprite;
        CustomerNameText.Term = customer.CustomerName;
    }

    public void CloseButtonAction() => EventManager.ChangeScreen?.Invoke(ScreenType.Idle);

    /// <summary>At the first complete car, once.</summary>
    void TeachCompleteCar(ProjectSection row)
    {
        if (_addedTutorialToCompleteLevel) return;
        _addedTutorialToCompleteLevel = true;
        GameUtilities.AddTutorial(row.SceneObject, TutorialType.CompleteCar, row.Button, row.SceneObject, 1, row.TutorialHighlightObject);
    }
}

/// <summary>Opens the map of garages to look at it.</summary>
public sealed class OrderMapOpenButton : Component
{
    public required QVButton Button { get; init; }

    protected override void Created() => Button.Clicked += () =>
    {
        // The flag comes before the event, so whatever the event sets going already finds it.
        EventManager.OrderMapOpenedForInspect = true;
        EventManager.PauseGame?.Invoke();
    };
}
