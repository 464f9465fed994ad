namespace Hairpin.Game;

/// <summary>A button that raises something level by level, for money or for a clip.</summary>
public abstract class UpgradeButtonBase : Component
{
    /// <summary>Shows a car that has just been loaded.</summary>
    public abstract void Initialize();

    /// <summary>One level more, if it can be had.</summary>
    /// <param name="firstTap">False for the repeats of a hold, which leave no time for long shows.</param>
    /// <param name="free">Something else has paid for it.</param>
    public abstract void Upgrade(bool firstTap, bool free);

    /// <summary>The player has more than the next level costs.</summary>
    public abstract bool IsAffordable();

    /// <summary>A clip is there, and the player has played long enough to be offered one at any level.</summary>
    public abstract bool IsClaimableWithRewardedAllTime();

    /// <summary>The same, but only for the step onto every fifth level, and for a player who can't pay for it.</summary>
    public abstract bool IsClaimableWithRewardedEvery5Level();

    /// <summary>The name under which its clips are counted.</summary>
    public abstract string GetAdName();
}
