namespace Hairpin.Game;

// The A/B switches. Each compares one remote value as it stood at the end of start-up, so that rules never change under the player.

/// <summary>The order in which the cars come.</summary>
public sealed class CarOrderAb() : AbSwitch("carOrderAb")
{
    public bool CarOrderDef => Is("CARORDER_DEF");
    public bool CarOrderA => Is("CARORDER_A");
    public bool CarOrderB => Is("CARORDER_B");
    public bool CarOrderC => Is("CARORDER_C");
}

/// <summary>How often chests and the clips between them are offered.</summary>
public sealed class ChestIntIntervalAb() : AbSwitch("chestIntIntervalAb")
{
    public bool ChestIntIntervalDef => Is("CHESTINTINTERVAL_DEF");
    public bool ChestIntIntervalA => Is("CHESTINTINTERVAL_A");
    public bool ChestIntIntervalB => Is("CHESTINTINTERVAL_B");
    public bool ChestIntIntervalC => Is("CHESTINTINTERVAL_C");
    public bool ChestIntIntervalD => Is("CHESTINTINTERVAL_D");
}

/// <summary>The kind of race.</summary>
public sealed class RaceVariantAB() : AbSwitch("raceVariantAb")
{
    public bool RaceVariantDef => Is("RACEVARIANT_DEF");
    public bool RaceVariantB => Is("RACEVARIANT_B");
}

/// <summary>Whether the next car is revealed on the roll screen (A) or waits at the finish line.</summary>
public sealed class RollScreenAb() : AbSwitch("rollScreenAb")
{
    public bool RollScreenDef => Is("ROLLSCREEN_DEF");
    public bool RollScreenA => Is("ROLLSCREEN_A");
}

/// <summary>Whether the game speaks the player's language (A) or English only.</summary>
public sealed class LocalizationAb() : AbSwitch("localizationAb")
{
    public bool IsDef => Is("LOCALIZATION_DEF");
    public bool IsA => Is("LOCALIZATION_A");
}

/// <summary>The form of the offers that pay for a clip.</summary>
public sealed class RewardedAb() : AbSwitch("rewardedAb")
{
    public bool IsDef => Is("REWARDED_DEF");
    public bool IsA => Is("REWARDED_A");
}

/// <summary>The form of road quests; in B the cargo costs a stat.</summary>
public sealed class RoadQuestAb() : AbSwitch("roadQuestAb")
{
    public bool IsDef => Is("ROADQUEST_DEF");
    public bool IsA => Is("ROADQUEST_A");
    public bool IsB => Is("ROADQUEST_B");
}

/// <summary>What tuning costs. Alone among the switches it is read anew at each hill, by <see cref="KeyTuningState"/>.</summary>
public static class KeyTuningAb
{
    public static KeyTuningVariant Variant => VelloranAPI.GetRemoteValue("keyTuningAb") switch
    {
        "KEYTUNING_A" => KeyTuningVariant.A,
        "KEYTUNING_B" => KeyTuningVariant.B,
        _ => KeyTuningVariant.Def,
    };
}

/// <summary>What the A/B switches share: the remote key that they read.</summary>
public abstract class AbSwitch(string key)
{
    protected bool Is(string variant) => VelloranAPI.GetVariant(key) == variant;
}
