namespace Hairpin.Game;

// What the hub carries for features that aren't built yet. Each moves to its own folder when its feature gives it members.

public sealed class RoadQuestObject : Component;

public sealed class IAPRewardMap;

public sealed class OfferData;

public sealed class DriverUpgrade;

public sealed class CardUpgradeData;

public sealed class CustomizationCardData;

public sealed class ChestDropInfoParent : Component;

public sealed class BlackMarketDriverItemData;

public abstract class BaseTutorial : Component;
