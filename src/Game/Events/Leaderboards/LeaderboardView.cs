namespace Hairpin.Game;

/// <summary>One row of a leaderboard.</summary>
public sealed class LeaderboardItemView : Component
{
    public required Text RankText { get; init; }
    public required Text PlayerNameText { get; init; }
    public required Text ScoreText { get; init; }
    public Text? TimeText { get; init; }
    public Image? FlagImage { get; init; }

    /// <summary>In place of the number, for the first three.</summary>
    public Image? CupImage { get; init; }

    /// <summary>Its look says whether it is the player's own.</summary>
    public required IStateful Row { get; init; }

    public void Initialize(LeaderboardEntry entry, int rank, string score)
    {
        RankText.Value = $"{rank}";
        PlayerNameText.Value = entry.playerName;
        ScoreText.Value = score;
        Row.State = entry.isBot ? ControlState.Normal : ControlState.Selected;
        FlagImage?.Sprite = CountryFlagSO.Instance.GetCountryVisual(entry.countryIndex);
        TimeText?.SceneObject.Active = false;
        var cup = CupImage is null ? null : UISpriteMappingSO.Instance.GetLeaderboardCupImageByRank(rank);
        RankText.IsEnabled = cup is null;
        CupImage?.SceneObject.Active = cup is not null;
        if (cup is not null) CupImage!.Sprite = cup;
    }

    public void SetTimeText(string time)
    {
        if (TimeText is null) return;
        TimeText.Value = time;
        TimeText.SceneObject.Active = true;
    }
}

/// <summary>A leaderboard in metres, which scrolls to the player. Where it has too few rows, the last one is his.</summary>
public class LeaderboardView : Component
{
    const int BotCount = 20;

    [Inject] LeaderboardManager leaderboardManager = null!;
    [Inject] ICurrentEventProvider currentEventProvider = null!;
    [Inject("Mph")] GenericParameter<bool> _mph = null!;

    List<LeaderboardItemView>? _itemViews;
    CancellationTokenSource? _scrolling;

    public required SceneObject ContentParent { get; init; }
    public required ScrollRect ScrollRect { get; init; }
    public float ScrollDuration { get; init; } = 0.5f;

    /// <summary>The first places of the list, each seen until somebody has it: rivals join one by one.</summary>
    public IReadOnlyList<SceneObject> FreePlaces { get; init; } = [];

    protected IReadOnlyList<LeaderboardItemView> ItemViews => _itemViews ??= ContentParent.GetAllInChildren<LeaderboardItemView>(includeInactive: true);

    public void Initialize(double playerScore, double botBaseScore) => RefreshLeaderboard(playerScore, botBaseScore);

    public void RefreshLeaderboard(double playerScore, double botBaseScore)
    {
        var run = currentEventProvider.GetCurrentEventInstance()!;
        leaderboardManager.GetOrCreateLeaderboard(run, BotCount);
        leaderboardManager.UpdateBotScores(run, botBaseScore);
        leaderboardManager.UpdatePlayerScore(run, playerScore);

        var progress = run.GetRelativeEventProgress();
        var joined = leaderboardManager.GetOrCreateLeaderboard(run, BotCount).entries.Where(entry => !entry.isBot || entry.joinProgress <= progress);
        var ordered = OrderEntriesForDisplay([.. joined]);
        var shown = RowsThatFit(ordered, ItemViews.Count);
        UpdateUI(ordered, shown, botBaseScore);
        ScrollToPlayerAsync(shown.FindIndex(entry => !entry.isBot)).Forget();
    }

    public void ScrollToPlayer(int playerIndex)
    {
        if (playerIndex >= 0 && playerIndex < ItemViews.Count) ScrollRect.NormalizedPosition = new(0, PositionOf(playerIndex));
    }

    /// <summary>The first ones, and in any case the player.</summary>
    public static List<LeaderboardEntry> RowsThatFit(List<LeaderboardEntry> ordered, int count)
    {
        if (count == 0 || count >= ordered.Count) return ordered;
        var player = ordered.FindIndex(entry => !entry.isBot);
        return player >= count ? [.. ordered[..(count - 1)], ordered[player]] : ordered[..count];
    }

    protected virtual List<LeaderboardEntry> OrderEntriesForDisplay(List<LeaderboardEntry> entries) => entries;

    protected virtual void UpdateUI(List<LeaderboardEntry> ordered, List<LeaderboardEntry> shown, double maxScore) =>
        ShowRows(ordered, shown, entry => Units.LongWay(entry.score, _mph.Value));

    protected void ShowRows(List<LeaderboardEntry> ordered, List<LeaderboardEntry> shown, Func<LeaderboardEntry, string> score)
    {
        foreach (var (index, view) in ItemViews.Index())
        {
            view.SceneObject.Active = index < shown.Count;
            if (index < shown.Count) view.Initialize(shown[index], ordered.IndexOf(shown[index]) + 1, score(shown[index]));
        }
        foreach (var (index, place) in FreePlaces.Index()) place.Active = index >= shown.Count;
    }

    protected override void Disabled() => _scrolling?.Cancel();

    /// <summary>Shows the row as far down as it stands in the list: the first at the top, the last at the bottom.</summary>
    float PositionOf(int index)
    {
        Layouts.Rebuild(ContentParent);
        var row = ItemViews[index].RectTransform;
        var above = -row.AnchoredPosition.Y - row.Rect.Max.Y;
        return 1 - Math.Clamp(above / (ContentParent.RectTransform.Rect.Size.Y - row.Rect.Size.Y), 0, 1);
    }

    async Task ScrollToPlayerAsync(int playerIndex)
    {
        if (playerIndex < 0 || playerIndex >= ItemViews.Count) return;
        _scrolling?.Cancel();
        _scrolling = CancellationTokenSource.CreateLinkedTokenSource(WhileEnabled);
        var token = _scrolling.Token;
        await Wait.Frame(token);

        var (start, target) = (ScrollRect.NormalizedPosition.Y, PositionOf(playerIndex));
        for (float elapsed = 0; elapsed < ScrollDuration; await Wait.Frame(token))
        {
            elapsed += Time.Delta;
            var rest = 1 - Math.Clamp(elapsed / ScrollDuration, 0, 1);
            ScrollRect.NormalizedPosition = new(0, Maths.Lerp(start, target, 1 - rest * rest * rest));
        }
    }
}

/// <summary>The leaderboard of a weekend: how much of the challenges is done, and who had them all done first.</summary>
public sealed class WeekendLeaderboardView : LeaderboardView
{
    /// <summary>The order of a weekend's ranks.</summary>
    public static List<LeaderboardEntry> Ranked(List<LeaderboardEntry> entries) =>
    [
        .. entries.OrderByDescending(entry => entry.IsComplete)
            .ThenBy(entry => entry.IsComplete ? entry.CompleteTimeSpan : TimeSpan.MaxValue)
            .ThenByDescending(entry => entry.score)
            .ThenByDescending(entry => entry.lastSimulatedProgress),
    ];

    protected override List<LeaderboardEntry> OrderEntriesForDisplay(List<LeaderboardEntry> entries) => Ranked(entries);

    protected override void UpdateUI(List<LeaderboardEntry> ordered, List<LeaderboardEntry> shown, double maxScore)
    {
        ShowRows(ordered, shown, entry => Localization.Percent(maxScore > 0 ? Math.Min(entry.score / maxScore * 100, 100) : 0, "F2"));
        foreach (var (view, entry) in ItemViews.Zip(shown))
        {
            if (entry.IsComplete) view.SetTimeText(GameUtilities.FormatTime(entry.CompleteTimeSpan));
        }
    }
}
