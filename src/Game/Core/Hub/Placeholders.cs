namespace Hairpin.Game;

// Stand-ins for types that the hub names. Delete a line when the real type arrives.

public sealed class LevelData;

public class RoadQuestData;

public sealed class Milestone : Component;

public sealed class RoadReward : Component;

public sealed class MountainManager : Component;

public sealed class TelemetryMapPayload;

public class UIScreen : Component;

public class Builder : Component;

public sealed class BuilderManager : Component;

public sealed class ModeSwitcher : Component;

public sealed class TuningItem;

public class CustomizationItemBase;

public sealed class Camera : Component;

public sealed class RectTransform : Component;
