namespace Hairpin.Game;

/// <summary>Pays the gold that a perk finds, at once, and shows one find after another.</summary>
public sealed class BulkCurrencyVFX : Component
{
    const double GapSeconds = 0.5;

    [Inject] IMetaAttributesValueDataProvider _metaAttributesValueDataProvider = null!;

    readonly Queue<double> _perkQueue = [];
    bool _isOperatingQueue;

    /// <summary>Sparks around a find. One that plays is awake; the others are free.</summary>
    public required IReadOnlyList<SceneObject> GoldFx { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref AttributesTriggerManager.OnAttributeTriggered, OnTriggered);

    void OnTriggered(StaticAttributeTriggerResponse perk)
    {
        if (perk.AttributeType != StaticAttributeType.BulkGold) return;

        double gold = _metaAttributesValueDataProvider.GetAttributeValue(StaticAttributeType.BulkGold);
        EventManager.AddHardCurrency?.Invoke(gold);
        _perkQueue.Enqueue(gold);
        if (!_isOperatingQueue) OperateQueue().Forget();
    }

    async Task OperateQueue()
    {
        _isOperatingQueue = true;
        try
        {
            while (_perkQueue.TryDequeue(out var gold))
            {
                GoldFx.FirstOrDefault(fx => !fx.Active)?.Active = true;
                EventManager.IdleScreenCurrencyAnimationRequested?.Invoke(RewardType.Gold, gold);
                await Wait.Seconds(GapSeconds, Lifetime);
            }
        }
        finally
        {
            _isOperatingQueue = false;
        }
    }
}
