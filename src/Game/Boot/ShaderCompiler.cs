namespace Hairpin.Game;

/// <summary>Has a scene's shaders compiled before it opens, a frame for each. The lowest tier has lighter sets of its own.</summary>
public sealed class ShaderCompiler : Component
{
    /// <summary>Raise it before the garage opens.</summary>
    [ThreadStatic] public static Action? CompileGarageShaders;

    [Inject] IGameSettingsProvider _gameSettings = null!;

    /// <summary>The road's are always compiled behind the loading screen; a scene without a set has no others.</summary>
    public IReadOnlyList<ShaderVariant> MainSceneShaders { get; init; } = [];
    public IReadOnlyList<ShaderVariant> MainSceneShadersL { get; init; } = [];
    public IReadOnlyList<ShaderVariant> MainSceneArcadeIdleVariant { get; init; } = [];
    public IReadOnlyList<ShaderVariant> GarageSceneShaders { get; init; } = [];
    public IReadOnlyList<ShaderVariant> GarageSceneShadersL { get; init; } = [];
    public IReadOnlyList<ShaderVariant> GarageFrontShaders { get; init; } = [];
    public IReadOnlyList<ShaderVariant> GarageFrontShadersL { get; init; } = [];
    public IReadOnlyList<ShaderVariant> IdleGarageScene { get; init; } = [];

    bool IsLow => _gameSettings.GetQualityLevel() == QualityLevel.Low;

    public Task CompileMainSceneShader() => Compile(IsLow ? MainSceneShadersL : MainSceneShaders);
    public Task CompileMainSceneArcadeIdleVariant() => Compile(MainSceneArcadeIdleVariant);
    public Task CompileGarageSceneShader() => Compile(IsLow ? GarageSceneShadersL : GarageSceneShaders);
    public Task CompileGarageFrontShaders() => Compile(IsLow ? GarageFrontShadersL : GarageFrontShaders);
    public Task CompileIdleGarageScene() => Compile(IdleGarageScene);

    public Task CompileShaders(SceneType type, bool abGroup) => type switch
    {
        SceneType.Main when abGroup => CompileMainSceneArcadeIdleVariant(),
        SceneType.Main => CompileMainSceneShader(),
        SceneType.Garage => CompileGarageSceneShader(),
        _ => Task.CompletedTask,
    };

    public async Task Compile(IReadOnlyList<ShaderVariant> collection)
    {
        foreach (var variant in collection)
        {
            ShaderWarmUp.Request(variant);
            await Wait.Frame(Lifetime);
        }
    }

    protected override void Listen(Wires wires) => wires.On(ref CompileGarageShaders, OnCompileGarageShaders);

    void OnCompileGarageShaders() => CompileGarageSceneShader().Forget();
}
