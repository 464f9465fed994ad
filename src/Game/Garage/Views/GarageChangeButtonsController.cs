namespace Hairpin.Game;

/// <summary>The list of garages to go to: its buttons fade in one after the other, and out again from the last.</summary>
public sealed class GarageChangeButtonsController : Component
{
    const float StepSeconds = 0.05f;

    readonly List<GarageSwitchButton> _garageButtons = [];

    CancellationTokenSource? _cancellationTokenSource;

    public required SceneObject ButtonsParent { get; init; }
    public required Func<GarageChangeButton> GarageChangeButton { get; init; }
    public required Func<CustomerGarageJoinButton> CustomerGarageJoinButton { get; init; }

    /// <summary>Builds the list anew, hidden: the way to the customers, and a button for each of these garages.</summary>
    public void Initialize(params ReadOnlySpan<int> garages)
    {
        ButtonsParent.DestroyChildren();
        _garageButtons.Clear();
        var customers = CustomerGarageJoinButton();
        Add(customers);
        customers.Setup();
        foreach (var garage in garages)
        {
            var button = GarageChangeButton();
            Add(button);
            button.Setup(garage);
        }
        HideButtons(isInstant: true).Forget();
    }

    public Task ShowButtons() => ForEach(_garageButtons, button => button.Show(), isInstant: false);

    public Task HideButtons(bool isInstant) =>
        ForEach(isInstant ? _garageButtons : Enumerable.Reverse(_garageButtons), button => button.Hide(isInstant), isInstant);

    protected override void Disabled() => _cancellationTokenSource?.Cancel();

    void Add(GarageSwitchButton button)
    {
        ButtonsParent.Add(button.SceneObject);
        _garageButtons.Add(button);
    }

    async Task ForEach(IEnumerable<GarageSwitchButton> buttons, Action<GarageSwitchButton> act, bool isInstant)
    {
        // The one before stops where it is, or a slow hiding would undo a showing.
        _cancellationTokenSource?.Cancel();
        var token = (_cancellationTokenSource = new()).Token;
        foreach (var button in buttons.ToList())
        {
            act(button);
            if (!isInstant) await Wait.Seconds(StepSeconds, token);
        }
    }
}
