namespace Hairpin.Game;

/// <summary>The button that hands the car to the auto-bot, and back. The choice outlives the game.</summary>
public sealed class AutoBotStateController : Component
{
    [Inject("AutoBot")] GenericParameter<bool> _autoBot = null!;

    public required Button AutoBotButton { get; init; }
    public required SceneObject ActiveState { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref AutoBotButton.Clicked, OnButtonClicked);

    protected override void Enabled() => ActiveState.Active = _autoBot.Value;

    void OnButtonClicked()
    {
        _autoBot.Value = !_autoBot.Value;
        SaveSystem.SaveCommonParameterAssets();
        ActiveState.Active = _autoBot.Value;
    }
}
