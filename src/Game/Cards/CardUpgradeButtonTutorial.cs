namespace Hairpin.Game;

/// <summary>The way to the cards. It is a tab of the foot, whose padlock is seen from the start.</summary>
public sealed class CardUpgradeButtonTutorial() : UnlockPointTutorial(UnlockType.BoostStation)
{
    public override void Hide()
    {
    }
}
