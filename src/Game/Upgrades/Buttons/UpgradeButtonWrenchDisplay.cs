namespace Hairpin.Game;

/// <summary>One milestone in a row of them, painted by whether it has been earned.</summary>
public sealed class UpgradeButtonWrenchDisplay : Component
{
    public required Image Image { get; init; }

    public bool IsEarned { get; private set; }

    public void Earned(Color defaultColor, Color earnedColor)
    {
        IsEarned = true;
        UpdateVisuals(defaultColor, earnedColor);
    }

    public void UpdateVisuals(Color defaultColor, Color earnedColor) => Image.Color = IsEarned ? earnedColor : defaultColor;
}
