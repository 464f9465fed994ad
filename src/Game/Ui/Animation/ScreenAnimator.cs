namespace Hairpin.Game;

/// <summary>The edge from which an item comes in, and to which it leaves.</summary>
public enum SlideDirection { None, FromLeft, FromRight, FromTop, FromBottom }

/// <summary>What an item does when its animator plays.</summary>
public enum ItemAction { Show, Hide }

/// <summary>How an item leaves.</summary>
public enum HideBehavior { FadeOnly, SlideOut }

/// <summary>When an item begins, on the timeline of its animator.</summary>
public enum ItemStartMode { AfterPrevious, WithPrevious, AtOffset }

/// <summary>Whether each item does its own <see cref="ItemAction"/>, or all do the same.</summary>
public enum PlayMode { UseItemActions, ForceShow, ForceHide }

/// <summary>
/// A staged entrance or exit of a screen's pieces: each slides from or to an edge and fades, at its place on one timeline.
/// </summary>
public sealed partial class ScreenAnimator : Component
{
    readonly Dictionary<Item, Vector2> _restingPlaces = [];
    readonly List<Item> _underWay = [];
    Sequence? _play;

    public required IReadOnlyList<Item> Items { get; init; }
    public float FadeDuration { get; init; } = 0.3f;
    public float MoveDuration { get; init; } = 0.4f;
    public Ease FadeEase { get; init; } = Ease.OutQuad;
    public Ease MoveEase { get; init; } = Ease.OutCubic;
    public bool PlayOnEnable { get; init; } = true;
    public bool SpawnOffscreenOnShow { get; init; } = true;

    /// <summary>Every item that has a direction slides out, whatever its <see cref="Item.HideBehavior"/>.</summary>
    public bool SlideOutOnHide { get; init; } = true;

    /// <summary>How far outside an item waits, in widths or heights of the canvas.</summary>
    public float OvershootScreenFactor { get; init; } = 1.2f;

    public bool ForceInvisibleOnAwake { get; init; } = true;

    /// <summary>Allows <see cref="TestReplay"/>.</summary>
    public bool TestMode { get; init; } = true;

    public bool IsAnimating => _play is { IsActive: true };

    /// <summary>Ends a play that is running and plays from the start. One that is cut short leaves its items where they are.</summary>
    public async Task PlayAsync(PlayMode mode, CancellationToken token = default)
    {
        CancelCurrent();
        await TweenAwaitHelpers.AwaitSequenceAsync(_play = BuildTimeline(mode), token);
    }

    public Task ShowAsync(CancellationToken token = default) => PlayAsync(PlayMode.UseItemActions, token);

    /// <summary>As long as any item shows itself, this plays the items' own actions; <see cref="PlayMode.ForceHide"/> hides all.</summary>
    public Task HideAsync(CancellationToken token = default) =>
        PlayAsync(Items.Any(item => item.Action == ItemAction.Show) ? PlayMode.UseItemActions : PlayMode.ForceHide, token);

    public void Stop() => _play?.IsPaused = true;

    public void Continue() => _play?.IsPaused = false;

    public void CancelCurrent() => _play?.Kill();

    /// <summary>Plays the entrance again, to look at it.</summary>
    public void TestReplay()
    {
        if (!TestMode) return;
        CancelCurrent();
        Reset();
        PlayAsync(PlayMode.UseItemActions, Lifetime).Forget();
    }

    /// <summary>Takes the places where the items are now as those where they rest.</summary>
    public void RecalculateFinalPositions()
    {
        foreach (var item in Items) _restingPlaces[item] = item.Target.AnchoredPosition;
    }

    protected override void Created() => RecalculateFinalPositions();

    protected override void Enabled()
    {
        Reset();
        Running.Add(this);
        if (PlayOnEnable) PlayAsync(PlayMode.UseItemActions).Forget();
    }

    protected override void Disabled()
    {
        CancelCurrent();
        Reset();
        Running.Remove(this);
    }

    static CanvasGroup GroupOf(Item item) => item.Target.Get<CanvasGroup>() ?? item.Target.SceneObject.Add(new CanvasGroup());

    static void Put(Item item, Vector2 place, float alpha)
    {
        item.Target.AnchoredPosition = place;
        GroupOf(item).Alpha = alpha;
    }

    void Reset()
    {
        foreach (var item in Items.Where(item => item.Target.Lives())) Put(item, _restingPlaces[item], ForceInvisibleOnAwake ? 0 : 1);
    }

    /// <summary>Items that start together are a group; the next group waits for the slowest of them.</summary>
    Sequence BuildTimeline(PlayMode mode)
    {
        var timeline = new Sequence();
        timeline.SetUnscaled().SetTarget(this).OnKill(() => _underWay.ToList().ForEach(Finish));
        float groupStart = 0, groupEnd = 0;
        foreach (var item in Items)
        {
            if (item.StartMode == ItemStartMode.AtOffset) groupStart = groupEnd = MathF.Max(0, item.StartOffset);
            else if (item.StartMode == ItemStartMode.AfterPrevious) groupStart = groupEnd;

            var shows = mode == PlayMode.UseItemActions ? item.Action == ItemAction.Show : mode == PlayMode.ForceShow;
            var step = shows ? Show(item) : Hide(item);
            groupEnd = MathF.Max(groupEnd, groupStart + step.Seconds + item.DelayAfter);
            timeline.Insert(groupStart, step.AppendCallback(() => Finish(item)));
        }
        return timeline;
    }

    Sequence Show(Item item)
    {
        var step = Begin(item, SpawnOffscreenOnShow ? Offscreen(item) : _restingPlaces[item], alpha: 0);
        step.Append(GroupOf(item).DOFade(1, FadeDuration).SetEase(FadeEase));
        return item.Moves ? step.Join(item.Target.TweenAnchoredPosition(_restingPlaces[item], MoveDuration).SetEase(MoveEase)) : step;
    }

    Sequence Hide(Item item)
    {
        var step = Begin(item, _restingPlaces[item], alpha: 1);
        if (item.Moves && (SlideOutOnHide || item.HideBehavior == HideBehavior.SlideOut))
            step.Append(item.Target.TweenAnchoredPosition(Offscreen(item), MoveDuration).SetEase(MoveEase));
        return step.Append(GroupOf(item).DOFade(0, FadeDuration).SetEase(FadeEase));
    }

    /// <summary>A step that has begun reports its end, also when it is cut short.</summary>
    void Finish(Item item)
    {
        if (_underWay.Remove(item)) item.OnCompleteAction?.Invoke();
    }

    Sequence Begin(Item item, Vector2 place, float alpha) => new Sequence().AppendCallback(() =>
    {
        _underWay.Add(item);
        item.Target.SceneObject.Active = true;
        Put(item, place, alpha);
    });

    Vector2 Offscreen(Item item) => _restingPlaces[item] + Canvas.Size * OvershootScreenFactor * item.Direction switch
    {
        SlideDirection.FromLeft => -Vector2.UnitX,
        SlideDirection.FromRight => Vector2.UnitX,
        SlideDirection.FromTop => Vector2.UnitY,
        SlideDirection.FromBottom => -Vector2.UnitY,
        _ => Vector2.Zero,
    };

    /// <summary>One piece of the screen. Without a direction it only fades.</summary>
    public sealed record Item(RectTransform Target, SlideDirection Direction = SlideDirection.None)
    {
        public ItemAction Action { get; init; }
        public HideBehavior HideBehavior { get; init; } = HideBehavior.SlideOut;
        public ItemStartMode StartMode { get; init; }

        /// <summary>Its start in seconds, for <see cref="ItemStartMode.AtOffset"/>.</summary>
        public float StartOffset { get; init; }

        /// <summary>Delays whatever comes after it, never the item itself.</summary>
        public float DelayAfter { get; init; } = 0.05f;

        public Action? OnCompleteAction { get; init; }

        /// <summary>It only fades, whatever its direction.</summary>
        public bool DisableMoveForThisItem { get; init; }

        public bool Moves => Direction != SlideDirection.None && !DisableMoveForThisItem;
    }
}
