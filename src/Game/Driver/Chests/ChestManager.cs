/*
 * Stores the driver chests that wait, opens them singly or in batches, and answers the events of
 * InventoryEventManager about them. Listen wires the handlers for one owning manager only. The add
 * handlers go through Read and Write, which load, sort and save the whole queue, so the component
 * keeps no copy of it. ActivateChestQueue takes the first chest and hands it to OpenChest;
 * OpenAllChests takes a batch and announces all its items together. Both draw through
 * ChestContainer and report each chest with TrackOpened, and a batch leaves its double chests in
 * _extraChests for a caller to collect.
 */
using static Hairpin.Game.InventorySystem.ChestDropType;
using static Hairpin.Game.InventorySystem.ChestType;

namespace Hairpin.Game.InventorySystem;

/// <summary>
/// Keeps the driver chests that wait to be opened, the best first, and opens them. A chest leaves the queue in the frame that gives its
/// items, so that a kill neither loses nor repeats one.
/// </summary>
public sealed class ChestManager : Component
{
    /// <summary>The most chests that are opened together.</summary>
    const int Batch = 100;

    /// <summary>Seconds. A tap that comes twice opens one chest.</summary>
    const double ShortestInterval = 0.05;

    /// <summary>
    /// Format splits a chest into a text and a flag, and Parse puts the two together again, so a
    /// change to one needs the same change in the other.
    /// </summary>
    static readonly SavedChests<Waiting> Saved = new("InventoryChestQueue", "InventoryManipulationQueue", Parse, Format);

    /// <summary>Several scenes may bring a manager; the first one answers.</summary>
    [ThreadStatic] static ChestManager? _eventOwner;

    /// <summary>
    /// Counts enabled managers, owner or not, and serves only the warning in Enabled.
    /// </summary>
    [ThreadStatic] static int _activeManagerCount;

    /// <summary>
    /// Static, so that it holds for whichever manager is the owner. It has no initialiser because
    /// one on a ThreadStatic field would run for the first thread only.
    /// </summary>
    [ThreadStatic] static bool _isProcessing;
    [ThreadStatic] static double? _lastActivation;

    [Inject] ICurrentEventProvider _currentEventProvider = null!;
    [Inject("chestType")] GenericParameter<string> _chestType = null!;
    [Inject("chestTier")] GenericParameter<string> _chestTier = null!;
    [Inject("drChCount")] GenericParameter<int> _drChCount = null!;
    [Inject("chDropPlace")] GenericParameter<string> _chestDropPlace = null!;
    [Inject("chRw")] GenericParameter<string> _chRw = null!;

    /// <summary>The chests of the last batch that count twice.</summary>
    readonly List<ChestType> _extraChests = [];

    /// <summary>Of the last batch.</summary>
    ChestType _bestOpened;

    /// <summary>
    /// The outcome of the last OpenChest. While it is true, the next call sets it to false without
    /// asking CardLuck, so two chests in a row can't both be double.
    /// </summary>
    bool _isDoubleChestTriggered;
    /// <summary>
    /// ActivateChestQueue takes one off for each chest it opens, wherever that chest came from.
    /// After a batch of 3 is registered, the third opening leaves 0 and HasShopChestBatchRemaining
    /// turns false.
    /// </summary>
    int _shopChestBatchRemaining;

    /// <param name="Manipulated">Its first items are scripted.</param>
    readonly record struct Waiting(ChestType Type, ChestDropType Drop, bool Manipulated);

    protected override void Listen(Wires wires)
    {
        // The first manager to get here claims the events. A duplicate leaves with nothing wired,
        // and can take over only if its own Listen runs after the owner was disabled.
        if ((_eventOwner ??= this) != this) return;

        wires.On(ref InventoryEventManager.OpenChest, OpenChest);
        wires.On(ref InventoryEventManager.AddChestToQueue, AddChestToQueue);
        wires.On(ref InventoryEventManager.AddChestToQueueFirst, AddChestToQueueFirst);
        wires.On(ref InventoryEventManager.ActivateChestQueue, ActivateChestQueue);
        wires.On(ref InventoryEventManager.ActivateAllChestOpen, OpenAllChests);
        wires.On(ref InventoryEventManager.RegisterShopChestBatch, RegisterShopChestBatch);
        wires.On(ref InventoryEventManager.HasShopChestBatchRemaining, HasShopChestBatchRemaining);
        wires.On(ref InventoryEventManager.ClearShopChestBatch, ClearShopChestBatch);
        wires.On(ref InventoryEventManager.HasChestQueue, HasQueue);
        wires.On(ref InventoryEventManager.HasExtraChest, HasExtraChest);
        wires.On(ref InventoryEventManager.GetQueuedChestCount, GetChestQueueCount);
        wires.On(ref InventoryEventManager.GetHighestTierInQueue, GetHighestTierInQueue);
        wires.On(ref InventoryEventManager.GetCurrentTierInQueue, GetCurrentTierInQueue);
        wires.On(ref InventoryEventManager.GetBestOpenedChest, () => _bestOpened);
        wires.On(ref InventoryEventManager.GetExtraChests, GetExtraChests);
        wires.On(ref InventoryEventManager.ClearExtraChests, ClearExtraChests);
        wires.On(ref InventoryEventManager.IsTierHigher, IsChestTierHigher);
    }

    /// <summary>
    /// Relies on Listen having run before, since a duplicate reads the owner's name here.
    /// </summary>
    protected override void Enabled()
    {
        if (++_activeManagerCount > 1) Log.Warning($"[ChestManager] Multiple active instances detected: {_activeManagerCount}");
        if (_eventOwner != this) Log.Warning($"[ChestManager] Duplicate instance '{Name}' ignored. Event owner is '{_eventOwner!.Name}'.");
    }

    protected override void Disabled()
    {
        _activeManagerCount--;
        if (_eventOwner == this) _eventOwner = null;
    }

    /// <summary>Adds the chest of the regional event that runs now, if one does.</summary>
    public void AddEventChest()
    {
        (ChestType Type, ChestDropType Drop)? chest = _currentEventProvider.GetCurrentEventType() switch
        {
            EventTypes.AmericanCountryside => (AMERICAN, AmericanEvent),
            EventTypes.GermanAutobahn => (GERMAN, GermanEvent),
            EventTypes.DubaiDeserts => (DUBAI, DubaiEvent),
            EventTypes.TokyoStreets => (JAPAN, JapanEvent),
            _ => null,
        };
        // The pattern matches only if there is a value, so without a regional event nothing is
        // added.
        if (chest is var (type, drop)) AddChestToQueue(type, drop, IsScripted(type, drop));
    }

    /// <summary>Whether the game's script says what that chest begins with.</summary>
    public static bool IsScripted(ChestType type, ChestDropType drop) =>
        EventManager.GetDriverChestManipulationStatus?.Invoke(type, drop) ?? false;

    /// <summary>How many of each kind wait, the best first.</summary>
    public static List<(ChestType Type, int Count)> CountByKind() =>
        [.. Read().GroupBy(chest => chest.Type).Select(kind => (kind.Key, kind.Count()))];

    // The queue.

    void AddChestToQueue(ChestType type, ChestDropType drop, bool manipulated) => Write([.. Read(), new(type, drop, manipulated)]);

    /// <summary>
    /// First only among its own kind, because Write sorts afterwards: a RARE put before EPIC, RARE
    /// ends up as EPIC, new RARE, old RARE.
    /// </summary>
    void AddChestToQueueFirst(ChestType type, ChestDropType drop, bool manipulated) => Write([new(type, drop, manipulated), .. Read()]);

    bool HasQueue() => Read().Count > 0;

    int GetChestQueueCount() => Read().Count;

    ChestType GetHighestTierInQueue() => GetCurrentTierInQueue();

    /// <summary>
    /// An empty queue yields COMMON, the enum's zero value, so only HasQueue tells that apart from
    /// a waiting COMMON chest.
    /// </summary>
    ChestType GetCurrentTierInQueue() => Read().FirstOrDefault().Type;

    /// <summary>
    /// PREMIUM counts as EPIC here: neither is higher than the other, and LEGEND beats both. The
    /// queue sorts by the plain enum value instead, which puts PREMIUM first.
    /// </summary>
    static bool IsChestTierHigher(ChestType first, ChestType second)
    {
        return Rank(first) > Rank(second);

        static ChestType Rank(ChestType type) => type == PREMIUM ? EPIC : type;
    }

    static List<Waiting> Read() => Saved.Read();

    /// <summary>The best come first; of one kind, whoever came first.</summary>
    static void Write(IEnumerable<Waiting> chests)
    {
        // The sort is stable, so chests of one kind keep the order in which the caller passed
        // them.
        Saved.Write(chests.OrderByDescending(chest => chest.Type));
        InventoryEventManager.ChestQueueUpdated?.Invoke();
    }

    /// <summary>
    /// Null unless the entry is exactly two numbers that both enums define; the check is needed
    /// because a cast would accept any number.
    /// </summary>
    static Waiting? Parse(string entry, bool manipulated) =>
        entry.Split(':') is [var type, var drop] && int.TryParse(type, out var typeNumber) && int.TryParse(drop, out var dropNumber)
        && Enum.IsDefined((ChestType)typeNumber) && Enum.IsDefined((ChestDropType)dropNumber)
            ? new((ChestType)typeNumber, (ChestDropType)dropNumber, manipulated)
            : null;

    /// <summary>
    /// A GERMAN chest from GermanEvent becomes "5:2". The numbers are enum positions, so reordering
    /// ChestType or ChestDropType would change what saved entries mean.
    /// </summary>
    static (string, bool) Format(Waiting chest) => ($"{(int)chest.Type}:{(int)chest.Drop}", chest.Manipulated);

    // Chests that were bought together.

    void RegisterShopChestBatch(int count) => _shopChestBatchRemaining = Math.Max(0, count);

    bool HasShopChestBatchRemaining() => _shopChestBatchRemaining > 0;

    void ClearShopChestBatch() => _shopChestBatchRemaining = 0;

    // Chests that count twice.

    bool HasExtraChest() => _extraChests.Count > 0;

    /// <summary>
    /// Hands out the live list, which the next opening or ClearExtraChests empties; a caller that
    /// needs it longer has to copy it.
    /// </summary>
    List<ChestType> GetExtraChests() => _extraChests;

    void ClearExtraChests() => _extraChests.Clear();

    // Opening.

    void ActivateChestQueue()
    {
        // Opening raises events, and a listener may call back into this method; the flag keeps a
        // second chest from being opened inside the first.
        if (_isProcessing)
        {
            Log.Warning("[ChestManager] ActivateChestQueue ignored because another activation is currently processing.");
            return;
        }
        // Before the first activation _lastActivation is null, which makes the comparison false
        // and lets the call through.
        if (Time.Unscaled - _lastActivation < ShortestInterval)
        {
            Log.Warning("[ChestManager] ActivateChestQueue ignored as duplicate invoke in a very short interval.");
            return;
        }
        if (Read() is not [var chest, .. var others]) return;

        (_isProcessing, _lastActivation) = (true, Time.Unscaled);
        try
        {
            // Saved before the opening, so that listeners who ask for the queue or its count no
            // longer find this chest.
            Write(others);
            if (_shopChestBatchRemaining > 0) _shopChestBatchRemaining--;
            OpenChest(chest.Type, chest.Drop, chest.Manipulated);
        }
        catch (Exception error)
        {
            Log.Error(
                $"[ChestManager] ActivateChestQueue failed. Chest={chest.Type}, Drop={chest.Drop}, Manipulated={chest.Manipulated}. " +
                $"Error: {error.Message}");
            throw;
        }
        finally
        {
            // Also reached after an exception; otherwise every later activation would be ignored.
            _isProcessing = false;
        }
    }

    /// <summary>
    /// Also wired as an event of its own, in which case neither the queue nor the guards of
    /// ActivateChestQueue are involved.
    /// </summary>
    void OpenChest(ChestType type, ChestDropType drop, bool manipulated)
    {
        ClearExtraChests();
        var items = ChestContainer.Instance.OpenChest(type, manipulated, out var isExtraItem);

        // The second chest of a double chest never brings a third.
        _isDoubleChestTriggered = !_isDoubleChestTriggered && CardLuck.CheckDoubleChestChance();
        EventManager.ChangeScreen?.Invoke(ScreenType.DriverChestOpen);
        TrackOpened(type, drop);
        InventoryEventManager.OnChestOpened?.Invoke([.. items], type, isExtraItem, _isDoubleChestTriggered);
    }

    /// <param name="extraChests">They are what double chests have brought, and bring no more of them.</param>
    void OpenAllChests(bool extraChests)
    {
        // With 250 chests waiting, three calls open 100, 100 and 50.
        var queue = Read();
        if (queue.Count == 0) return;

        ClearExtraChests();
        // The queue is sorted best first, so its head is the best of the batch.
        _bestOpened = queue[0].Type;
        Write(queue.Skip(Batch));
        List<BaseInventoryItem> items = [];
        List<int> counts = [];
        List<bool> extras = [];
        foreach (var chest in queue.Take(Batch))
        {
            // Draw doesn't give the items to the driver; they are collected here and given by the
            // single AddItems after the loop.
            var given = ChestContainer.Instance.Draw(chest.Type, chest.Manipulated, out var isExtraItem);
            if (!extraChests && CardLuck.CheckDoubleChestChance()) _extraChests.Add(chest.Type);
            items.AddRange(given);
            // The items form one flat list, and the counts divide it: 2 and 3 mean that items 0 to
            // 1 came from the first chest and 2 to 4 from the second. A chest that yields nothing
            // still adds a 0, which keeps counts and extras aligned.
            counts.Add(given.Count);
            extras.Add(isExtraItem);
            TrackOpened(chest.Type, chest.Drop);
        }
        InventoryEventManager.AddItems?.Invoke(items);
        EventManager.ChangeScreen?.Invoke(ScreenType.DriverChestOpen);
        InventoryEventManager.OnAllChestsOpened?.Invoke(items, counts, extras);
    }

    /// <summary>
    /// TrackEvent receives only a name, so the parameters are set before it. A batch calls this
    /// once per chest, which raises _drChCount by one each time.
    /// </summary>
    void TrackOpened(ChestType type, ChestDropType drop)
    {
        _chestType.Value = "driverChest";
        _chestTier.Value = GameUtilities.ToCamelCase($"{type}");
        _drChCount.Value++;
        _chestDropPlace.Value = GameUtilities.ToCamelCase($"{drop}");
        _chRw.Value = drop == DriverReward ? "yes" : "no";
        VelloranAPI.TrackEvent("chestUnl");
    }
}
