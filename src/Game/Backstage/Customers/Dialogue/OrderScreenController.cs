/*
 * Runs the order talk in one or two acts, depending on whether the game was launched before. On a
 * first launch the guide speaks through the base class's line display, and the start button then
 * clears the stage. Both ways meet in the wait for the truck, after which the customer's own lines
 * run. Guide and customer share the same view, so the guide's parts must be out before the
 * customer's come in.
 */
namespace Hairpin.Game;

/// <summary>A customer orders his cars. Before the first order of all, the guide explains what this is about.</summary>
public sealed class OrderScreenController : CustomerDialogueController
{
    [Inject] GameLoopSettingsSO _gameLoopSettingsProvider = null!;

    int _firstCharacterIndex;

    /// <summary>What the guide says, and who he is.</summary>
    public required IReadOnlyList<string> TutorialLines { get; init; }

    public required Sprite Guide { get; init; }

    /// <summary>After the guide's lines; the other button follows the customer's.</summary>
    public required QVButton StartButton { get; init; }

    public override void Initialize()
    {
        base.Initialize();
        StartButton.SceneObject.Active = false;
        FirstOpenAction();
    }

    public void FirstOpenAction()
    {
        if (!_gameLoopSettingsProvider.IsLaunchedBefore)
        {
            PlayBackgroundAnimation();
            FirstCharacterSequence();
            return;
        }
        CallTruck();
        StartWhenTruckIsThere();
    }

    public void FirstCharacterSequence()
    {
        View.CharacterImage.Sprite = Guide;
        View.CustomerNameText.Term = "Customers/Guide";
        View.CustomerTitleText.Value = "";
        _firstCharacterIndex = 0;
        SlideIn(View.CharacterImageTransform).OnComplete(() => Say(TutorialLines, 0, ShowNextMessage, StartButton));
    }

    public void ShowNextMessage()
    {
        // The index goes up before the line is said: with three lines it runs 0, 1, 2, and a
        // further call does nothing.
        if (_firstCharacterIndex + 1 < TutorialLines.Count) Say(TutorialLines, ++_firstCharacterIndex, ShowNextMessage, StartButton);
    }

    /// <summary>The guide goes and all that lies behind him, the truck comes, and everything returns with the customer.</summary>
    public void StartCustomerInteraction()
    {
        // The truck takes 1.2 seconds and the two slides out 0.5 each, so calling it first leaves
        // only about 0.2 seconds to wait on the empty stage.
        CallTruck();
        StartButton.SceneObject.Active = false;
        View.MessageText.Value = "";
        _ = View.MessageBox.TweenFill(0, 0.4f).SetEase(Ease.InOutCubic);
        _ = SlideOut(View.CustomerNameArea, PersonAway);
        SlideOut(View.CharacterImageTransform, PersonAway).OnComplete(() =>
        {
            _ = SlideOut(View.BgWhite, WhiteAway);
            SlideOut(View.BgMain, MainAway).OnComplete(StartWhenTruckIsThere);
        });
    }

    public override void EndConversation()
    {
        EventManager.FetchAndBuild?.Invoke();
        // Set only here, so a talk that is broken off earlier doesn't count as a launch, and the
        // guide is not skipped on its account.
        _gameLoopSettingsProvider.IsLaunchedBefore = true;
    }

    protected override void Created()
    {
        base.Created();
        StartButton.Clicked += StartCustomerInteraction;
    }

    protected override IEnumerable<string> LinesOf(CustomerInfo customer) => [customer.StartOrderMessage1, customer.StartOrderMessage2];

    static void CallTruck()
    {
        // Must come before the call: a flag left over from an earlier truck would end the wait at
        // once.
        EventManager.TruckArrived = false;
        EventManager.ActivateTruckAnimation?.Invoke();
    }

    void StartWhenTruckIsThere() => WaitForTruck().Forget();

    async Task WaitForTruck()
    {
        await Wait.Until(() => EventManager.TruckArrived, WhileEnabled);
        PlayBackgroundAnimation();
        StartCustomerSequenceDirectly();
    }
}
