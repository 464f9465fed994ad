/*
 * Shows a passing notice for each chest that is added to the queue. Every OnChestAdded starts a
 * task of its own, which waits until Words allows it, takes a notice from the pool and hands it
 * the looks, the start and the place. From then on the notice animates itself and goes back to the
 * pool under the name it was taken with.
 */
using Hairpin.Game.ChestSystem;

namespace Hairpin.Game;

/// <summary>Says of each chest that joins the queue what it is.</summary>
public sealed class ChestDeliveryInfoSystem : Component
{
    public const string deliveryInfoPrefabName = "ChestDeliveryInfo";

    const float LineHeight = 104;

    [Inject] IChestCollectionProvider _chestCollectionProvider = null!;
    [Inject] ITierMappingProvider _tierMappingProvider = null!;

    /// <summary>Where notices appear, below the place to which they drift.</summary>
    public required RectTransform animationInitialParent { get; init; }

    public required SceneObject animationEndParent { get; init; }

    public required PassingWords Words { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OnChestAdded, OnChestAdded);

    void OnChestAdded(ChestType type) => Announce(type).Forget();

    async Task Announce(ChestType type)
    {
        await Wait.Until(() => Words.MaySpeak, Lifetime);

        // Several that come in together stand below one another.
        var line = animationEndParent.Children.Count(child => child.Active);
        // The active children are counted before this call, because the new notice joins the same
        // parent. With two of them there, it goes to y = -208.
        var notice = ProjectBuilder.GetObjectFromPool(deliveryInfoPrefabName, animationEndParent).Require<ChestDeliveryInfoItem>();
        notice.Initialize(
            _chestCollectionProvider.GetChest(ChestContentType.Customization, type)!.chestSprite,
            GameUtilities.GetChestTerm(type),
            _tierMappingProvider.GetChestColor(type),
            animationInitialParent.CanvasPosition,
            new(0, -line * LineHeight));
    }
}

/// <summary>The notice of one chest: it grows, drifts to its place and fades.</summary>
public sealed class ChestDeliveryInfoItem : Component
{
    public required Image chestImage { get; init; }
    public required Text chestNameLabel { get; init; }
    public required CanvasGroup canvasGroup { get; init; }

    public void Initialize(Sprite chestSprite, string chestName, Color chestColor, Vector2 from, Vector2 place)
    {
        chestImage.Sprite = chestSprite;
        chestNameLabel.SetTerm("ChestScreen/Arrived", new Localized(chestName));
        chestNameLabel.Color = chestColor;
        // A notice that has run before comes back with alpha 0 and scale 1, so both are reset
        // before it animates.
        canvasGroup.Alpha = 1;
        Transform.LocalScale = Vector3.Zero;
        this.RectTransform.CanvasPosition = from;
        AnimateChest(place, Lifetime).Forget();
    }

    async Task AnimateChest(Vector2 place, CancellationToken token)
    {
        // It stays at scale zero for 0.33 seconds. Growing (0.5) and drifting (2) then run
        // together, and the fade (1) begins when both have ended, so the whole takes about 3.33
        // seconds.
        await Wait.Seconds(0.33, token);
        await TweenAwaitHelpers.CreateJoinedSequence(
            Transform.TweenScale(1, 0.5f).SetEase(Ease.OutExpo),
            this.RectTransform.TweenAnchoredPosition(place, 2).SetEase(Ease.OutCirc)).Ended(token);
        await canvasGroup.DOFade(0, 1).SetEase(Ease.OutQuad).Ended(token);
        Release();
    }

    void Release() => ProjectBuilder.ReleaseObjectToPool(ChestDeliveryInfoSystem.deliveryInfoPrefabName, SceneObject);
}
