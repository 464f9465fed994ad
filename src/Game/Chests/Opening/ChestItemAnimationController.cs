namespace Hairpin.Game;

/// <summary>Lets the cards of a chest fly to the button behind which their things wait: that of the garage, or of the driver.</summary>
public sealed class ChestItemAnimationController : Component
{
    const string CardPool = "CustomizationCard";

    readonly List<RectTransform> _flying = [];
    CancellationTokenSource? _run;
    ChestContentType _chestContentType;

    /// <summary>The layer over all screens in which they fly.</summary>
    public required SceneObject defaultCommonParent { get; init; }

    /// <summary>None while there is no such button.</summary>
    public required Func<RectTransform?> customizationTarget { get; init; }

    /// <inheritdoc cref="customizationTarget"/>
    public required Func<RectTransform?> driverTarget { get; init; }

    public float scatterDistance { get; init; } = 150;
    public float scatterDuration { get; init; } = 0.2f;
    public float travelDuration { get; init; } = 0.6f;
    public float delayBetweenAnimations { get; init; } = 0.15f;

    /// <summary>The button for what was claimed last.</summary>
    public RectTransform? GetTarget() => _chestContentType == ChestContentType.Driver ? driverTarget() : customizationTarget();

    /// <summary>Lets cards fly to a button. Those of an earlier chest that are still on their way have arrived at once.</summary>
    public async Task AnimateAsync(IReadOnlyList<RectTransform> items, RectTransform? target)
    {
        FinalizeAllImmediate();
        if (target is null)
        {
            Log.Error("[UIFlyToTargetAnimator] no commonParent or target found!");
            return;
        }

        _run = new();
        var (goal, token) = (target.CanvasPosition, _run.Token);
        await Task.WhenAll([.. items.Select((card, index) => Fly(Lift(card), _chestContentType, goal, index, token))]);
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OnChestClaimed, OnChestClaimed);

    protected override void Disabled() => FinalizeAllImmediate();

    void OnChestClaimed(List<RectTransform> cards, ChestContentType kind)
    {
        _chestContentType = kind;
        AnimateAsync(cards, GetTarget()).Forget();
    }

    /// <summary>Takes a card out of its list, and leaves it where it is seen.</summary>
    RectTransform Lift(RectTransform card)
    {
        var (start, size) = (card.CanvasPosition, card.CanvasRect.Size.X / card.Size.X);
        defaultCommonParent.Add(card.SceneObject);
        card.Transform.LocalScale = new(size);
        card.AnchorMin = card.AnchorMax = card.Pivot = new(0.5f);
        card.CanvasPosition = start;
        _flying.Add(card);
        return card;
    }

    /// <summary>All push outwards together, and leave one after another.</summary>
    async Task Fly(RectTransform card, ChestContentType kind, Vector2 goal, int index, CancellationToken token)
    {
        try
        {
            var away = card.CanvasPosition - goal;
            var push = away.LengthSquared() < 1e-6f ? Vector2.UnitY : Vector2.Normalize(away);
            await card.TweenAnchoredPosition(card.AnchoredPosition + push * scatterDistance, scatterDuration).SetEase(Ease.OutQuad).Ended(token);
            await Wait.Seconds(delayBetweenAnimations * index, token);
            var way = goal - card.CanvasPosition;
            await TweenAwaitHelpers.CreateJoinedSequence(
                card.TweenAnchoredPosition(card.AnchoredPosition + way, travelDuration).SetEase(Ease.InQuad),
                card.Transform.TweenScale(0, travelDuration).SetEase(Ease.InQuad)).Ended(token);
        }
        finally
        {
            CardAnimationCompleted(card, kind);
        }
    }

    void CardAnimationCompleted(RectTransform card, ChestContentType kind)
    {
        if (!_flying.Remove(card) || !card.Lives()) return;

        Tween.KillAll(card);
        Tween.KillAll(card.Transform);
        card.Transform.LocalScale = Vector3.One;
        if (kind == ChestContentType.Driver) card.SceneObject.Destroy();
        else ProjectBuilder.ReleaseObjectToPool(CardPool, card.SceneObject);
        EventManager.OnClaimAnimationCompleted?.Invoke(kind);
    }

    void FinalizeAllImmediate()
    {
        _run?.Cancel();
        _run = null;
    }
}
