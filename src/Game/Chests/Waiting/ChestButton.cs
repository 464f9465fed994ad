using Hairpin.Game.ChestSystem;

namespace Hairpin.Game;

/// <summary>Makes the button on its object open the chests that wait.</summary>
public sealed class ChestButton : Component
{
    [Inject] ChestManager _chestManager = null!;

    protected override void Created() => SceneObject.Require<Button>().Clicked += Open;

    void Open()
    {
        if (_chestManager.GetChestCount() > 0) _chestManager.OpenChests(EventManager.RecentMainScreen);
    }
}
