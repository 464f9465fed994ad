/*
 * Fills the panel from a chest definition in Setup, then shows it, and hands a press of its button
 * to whoever has set OnOpenClicked.
 */
namespace Hairpin.Game.ChestSystem;

/// <summary>Shows a chest with its chances, and a button to open it.</summary>
public sealed class ChestInfoPanelController : ChestPanelBase
{
    public required Image chestSpriteImage { get; init; }
    public required Text chestNameText { get; init; }
    public required Button openButton { get; init; }
    public required IReadOnlyList<ChestDropInfo> infos { get; init; }

    public Action? OnOpenClicked;

    public void Setup(ChestBase chest)
    {
        chestSpriteImage.Sprite = chest.chestSprite;
        chestNameText.SetTerm(GameUtilities.GetChestTerm(chest.chestType));
        // The kind is looked up again among the car parts, so the chest passed in must be of that
        // family for its odds to match.
        foreach (var info in infos) info.Initialize(ChestContentType.Customization, (int)chest.chestType);
        Show(instant: true);
    }

    protected override void Listen(Wires wires) => wires.On(ref openButton.Clicked, Open);

    void Open() => OnOpenClicked?.Invoke();
}
