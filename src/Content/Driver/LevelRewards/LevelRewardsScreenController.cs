/*
 * Shows the chests a finished level has earned, with the features that are newly open, and pays
 * the chests out on the claim. Turn sets up an interruption that opens the screen while a reward
 * is waiting. Initialize then groups the chests by type, fills a ChestRewardView for each, builds
 * an UnlockedFeatureDisplay per feature and starts the animation. ClaimRewards pays from the
 * groups that Initialize stored, so Initialize must have run before it. Whether a reward still
 * waits is known to the provider alone, and that guards against paying twice.
 */
using static Hairpin.Content.Kit;
using DriverChest = Hairpin.Game.InventorySystem.ChestType;

namespace Hairpin.Content;

/// <summary>Shows once what a car that was driven to its end has earned, and what the next one has opened. The claim pays.</summary>
sealed class LevelRewardsScreenController : Component, IInitializable
{
    const float Seconds = 0.25f;
    /// <summary>
    /// Seconds before the chests fly: the first type after 0.1, the second after 0.43, the third
    /// after 0.76.
    /// </summary>
    const double FirstDelay = 0.1, DelayOfNext = 0.33;

    /// <summary>
    /// Where the chests stand with features above them and without. Static fields are set in the
    /// order they are written, so BelowFeatures must stay first.
    /// </summary>
    static readonly Box BelowFeatures = Box.Fill.WithoutBottom(230).BottomPart(360), InTheMiddle = BelowFeatures.Move(0, -130);

    /// <summary>
    /// Does not come from the provider like the other looks; ShowFeatures adds it when the flag is
    /// set.
    /// </summary>
    static readonly TutorialVisualMapping CustomerGarage = new(Sprite.Named("garage"), "Garage/Customers", default, new(180, 180));

    [Inject] ILevelRewardsProvider _levelRewardsProvider = null!;
    [Inject] ITutorialConditionProvider _tutorialConditionProvider = null!;
    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelID = null!;
    [Inject("LevelRewardActive")] GenericParameter<bool> _levelRewardActive = null!;

    /// <summary>
    /// One entry per type, in the order in which the types first appear in the reward.
    /// </summary>
    IReadOnlyList<(DriverChest Type, int Count)> _chestRewards = [];

    /// <summary>The common, the rare, the epic and the legendary chests.</summary>
    public required ChestRewardView[] ChestViews { get; init; }

    public required KitButton ClaimButton { get; init; }
    public required Text HeaderText { get; init; }
    public required SceneObject UnlockedFeatureParent { get; init; }
    public required RectTransform ChestRewardsArea { get; init; }

    /// <summary>The level has opened the garage for customers' cars.</summary>
    public bool IsCustomerGarageFeatureUnlocked { get; init; }

    [Screen(ScreenType.LevelRewards, IsPopup = true)]
    static SceneObject Template() => Build(isCustomerGarageFeatureUnlocked: false);

    public static SceneObject Build(bool isCustomerGarageFeatureUnlocked)
    {
        var popup = Popup(940, 1190, "Ends/CarRewards", Theme.PopupPurple, pays: true);
        var header = Paragraph(Box.Fill.TopPart(110).Inset(30, 0), "", Theme.Price);
        var features = Group("Features", Box.Fill.Strip(120, 270));
        // ViewOf uses the chest type as an index into these, so there must be one for each type up
        // to LEGEND.
        ChestRewardView[] views = [.. Enumerable.Range(0, 4).Select(_ => ChestRewardView.Template())];
        var chests = Group("Chests", BelowFeatures, [.. views]).With(new HorizontalLayout { Spacing = 20, Alignment = 0.5f });
        var claim = Button(Box.Fill.BottomPart(172).Inset(70, 0), "Generic/Claim", Theme.Yellow).Named("Claim").LeadingBothWays();
        popup.Room.Holding(header, features, chests, claim);
        return Screen("LevelRewards", Sorting.Popup, popup).With(new ScreenOpenSound(SoundType.PopupOpen), new LevelRewardsScreenController
        {
            ChestViews = views,
            ClaimButton = claim,
            HeaderText = header,
            UnlockedFeatureParent = features,
            ChestRewardsArea = chests.RectTransform,
            IsCustomerGarageFeatureUnlocked = isCustomerGarageFeatureUnlocked,
        });
    }

    [Resident(Home.Road)]
    static SceneObject Turn()
    {
        // A static method gets no injected fields, so it asks the container.
        var (rewards, settings) = (Container.Current.Resolve<ILevelRewardsProvider>(), Container.Current.Resolve<IGameSettingsProvider>());
        // The conditions are read when IsDue is called, not when this object is built.
        return new SceneObject("LevelRewards").With(new Interruption
        {
            Turn = InterruptionTurn.LevelRewards,
            IsDue = () => rewards.IsRewardWaiting && !settings.IsFeatureForceDisabled(FeatureType.DriverChest),
            Open = () => EventManager.ChangeScreen?.Invoke(ScreenType.LevelRewards),
        });
    }

    public void Initialize()
    {
        // Without a completed level's rewards the list is empty, and the screen shows no chests.
        var chests = _levelRewardsProvider.GetCompletedLevelRewards()?.DriverChestRewards ?? [];
        // Rare, common, rare becomes (rare, 2) and (common, 1).
        _chestRewards = [.. chests.GroupBy(type => type).Select(group => (group.Key, group.Count()))];
        // Set switches on only the views that are used, so the others must be off beforehand.
        foreach (var view in ChestViews) view.SceneObject.Active = false;
        foreach (var (type, count) in _chestRewards)
        {
            if (ViewOf(type) is { } view) view.Set(type, count);
        }
        // Must come before Animate, which collects the features that exist at that moment.
        ShowFeatures();
        // Not awaited, so the button can be clicked while things are still growing in.
        Animate().Forget();
    }

    public void ClaimButtonAction()
    {
        ClaimRewards();
        CloseScreen();
    }

    /// <summary>The chests are the player's with this frame, and so is the note that they were claimed. They only seem to fly.</summary>
    public void ClaimRewards()
    {
        // A second click, or a claim with nothing waiting, ends here before anything is paid.
        if (!_levelRewardsProvider.IsRewardWaiting) return;

        var delay = FirstDelay;
        foreach (var (type, count) in _chestRewards)
        {
            if (ViewOf(type) is { } view)
            {
                _levelRewardActive.Value = true;
                // The amount changes at once; only the flight queued below waits for its delay.
                view.Fly.ChangeCurrencyAmount(count);
                view.Fly.QueueCurrencyFly(count, add: true, delay: TimeSpan.FromSeconds(delay));
            }
            delay += DelayOfNext;
        }
        // Comes after the payment, and must end IsRewardWaiting, since the check above relies on
        // it.
        _levelRewardsProvider.RewardClaimed();
    }

    public void CloseScreen() => EventManager.ChangeScreen?.Invoke(EventManager.RecentMainScreen);

    /// <summary>One thing after another grows in.</summary>
    public async Task Animate()
    {
        var token = WhileEnabled;
        // The order here is the order of appearance. Views that are switched off are left out, or
        // the row would pause for something unseen.
        Transform[] all =
        [
            HeaderText.Transform,
            .. UnlockedFeatureParent.Children.Select(feature => feature.Transform),
            .. ChestViews.Where(view => view.SceneObject.Active).Select(view => view.Transform),
            ClaimButton.Transform,
        ];
        // All shrink before the first one grows, or the later ones would stand there in full size
        // until their turn.
        foreach (var each in all) each.LocalScale = Vector3.Zero;
        // Each waits for the one before: a header, one feature, two chests and the button take 5 *
        // 0.25 = 1.25 seconds. Unscaled time keeps this going while the game's time stands still.
        foreach (var each in all) await each.TweenScale(1, Seconds).SetEase(Ease.OutBack).SetUnscaled().Ended(token);
    }

    protected override void Created() => ClaimButton.Clicked += ClaimButtonAction;

    /// <summary>
    /// Tied to the component's state and not to the claim, so the flag is cleared however the
    /// screen goes away.
    /// </summary>
    protected override void Enabled() => EventManager.IsLevelRewardsScreenActive = true;

    protected override void Disabled() => EventManager.IsLevelRewardsScreenActive = false;

    /// <summary>Each as wide as its share of the row. A car that comes again opens nothing new.</summary>
    void ShowFeatures()
    {
        // Features are looked up by the car's turn, so its ID is translated first.
        var unlocked = _tutorialConditionProvider.GetCurrentLevelFeatures(_levels.TurnOf(_currentLevelID.Value));
        // A feature without a look gives null, which OfType drops. The count below therefore
        // covers only what can be drawn.
        var looks = unlocked.Select(LookOf).OfType<TutorialVisualMapping>().ToList();
        if (IsCustomerGarageFeatureUnlocked) looks.Insert(0, CustomerGarage);
        // Copied first, because destroying a child changes the collection being walked.
        foreach (var old in UnlockedFeatureParent.Children.ToList()) old.Destroy();
        foreach (var (index, look) in looks.Index())
        {
            var feature = UnlockedFeatureDisplay.Template(Box.Fill.Column(index, looks.Count, 20));
            UnlockedFeatureParent.Add(feature.SceneObject);
            feature.SetFeature(look);
        }
        (var place, var scale) = looks.Count > 0 ? (BelowFeatures, 1f) : (InTheMiddle, 1.5f);
        ChestRewardsArea.Place(place);
        // Enlarges the whole row when there are no features. Animate scales the single views
        // inside it, so it does not undo this.
        ChestRewardsArea.Transform.LocalScale = new(scale);
        // The garage's text goes before the general one, even if other features are open too.
        HeaderText.Term = IsCustomerGarageFeatureUnlocked ? "Ends/ContractGarage" : looks.Count > 0 ? "Ends/NewFeatures" : "Ends/ForYourCar";
    }

    /// <summary>
    /// The first case that fits wins, so a feature with both a lesson and a tab shows the lesson's
    /// picture.
    /// </summary>
    TutorialVisualMapping? LookOf(LevelFeature feature) => feature switch
    {
        { Tutorial: { } lesson } => _tutorialConditionProvider.GetTutorialSprite(lesson),
        { DriverTab: { } tab } => _tutorialConditionProvider.GetDriverTabSprite(tab),
        { CustomizationTab: { } tab } => _tutorialConditionProvider.GetCustomizationTabSprite(tab),
        _ => null,
    };

    /// <summary>
    /// Relies on the enum's values running from 0 to LEGEND in the order of ChestViews. A type
    /// beyond that has no view, and callers skip it.
    /// </summary>
    ChestRewardView? ViewOf(DriverChest type) => type <= DriverChest.LEGEND ? ChestViews[(int)type] : null;
}

/// <summary>The chests of one kind: a picture, light behind it, and how many there are.</summary>
sealed class ChestRewardView : Component
{
    public required Image Icon { get; init; }
    public required Text RewardCountText { get; init; }
    public required Image ShineImage { get; init; }
    public required CurrencyFlyActionHandler Fly { get; init; }

    public static ChestRewardView Template()
    {
        var shine = Rays(Box.Fill.Inset(-60), 0.9f);
        var icon = Icon(Box.Fill.Inset(8).WithoutBottom(20), "chests/Driver_COMMON");
        var count = Label(Box.Fill.BottomPart(90), "", Theme.Huge.Sized(72));
        // The common chest is only a start value; Set puts in the real type before a claim uses
        // it.
        var fly = new CurrencyFlyActionHandler { CurrencyType = RewardType.DriverChestCommon, ScreenType = ScreenType.Idle };
        return Group("Chest", Box.Fill.LeftPart(330), shine, icon, count).With(fly)
            .With(new LevelRewardAnimation()).Add(new ChestRewardView { Icon = icon, RewardCountText = count, ShineImage = shine, Fly = fly });
    }

    /// <summary>
    /// Prepares the flight along with the looks: ClaimRewards pays through Fly, so its currency
    /// must match the chest shown, and it starts from the icon.
    /// </summary>
    public void Set(DriverChest type, int count)
    {
        SceneObject.Active = true;
        Icon.Sprite = UIUtils.GetChestVisual(type).ChestSprite;
        RewardCountText.Value = $"{count}";
        ShineImage.Color = ItemTierUtils.GetColorForTier(UIUtils.GetChestTierTypeByItemTierType(type));
        Fly.SetCurrencyType(DriverChestReward.RewardOf(type));
        Fly.SetSource(Icon.RectTransform);
    }
}

/// <summary>Something that the new car has opened.</summary>
sealed class UnlockedFeatureDisplay : Component
{
    public required Image Icon { get; init; }
    public required Text FeatureNameText { get; init; }

    public static UnlockedFeatureDisplay Template(Box box)
    {
        var icon = Icon(Box.Fill, "garage");
        var name = Label(Box.Fill.BottomPart(64), "", Theme.Number);
        return Group("Feature", box, icon, name).With(new LevelRewardAnimation()).Add(new UnlockedFeatureDisplay { Icon = icon, FeatureNameText = name });
    }

    public void SetFeature(TutorialVisualMapping feature)
    {
        Icon.Sprite = feature.Sprite;
        // The look's own offset is added to a base of 100. The garage, with a default position, is
        // moved by (0, 100) at a size of 180 by 180.
        Icon.RectTransform.Place(Box.Fill.Spot(0.5f, 0, feature.Size.X, feature.Size.Y).Move(feature.Position.X, feature.Position.Y + 100));
        FeatureNameText.Term = feature.Description;
    }
}
