namespace Hairpin.Game;

/// <summary>Lets either the player's own engine be heard or that of the formula car.</summary>
public sealed class EngineSoundManager : Component
{
    public required SceneObject defaultEngineSound { get; init; }
    public required SceneObject f1EngineSound { get; init; }

    protected override void Created() => SwitchFormulaSound(false);

    protected override void Listen(Wires wires) => wires.On(ref EventManager.FormulaSoundStatusChange, SwitchFormulaSound);

    public void SwitchFormulaSound(bool status)
    {
        defaultEngineSound.Active = !status;
        f1EngineSound.Active = status;
    }
}
