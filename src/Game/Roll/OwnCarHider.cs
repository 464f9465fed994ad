namespace Hairpin.Game;

/// <summary>Keeps the player's own car unseen, dark and silent while another one is shown.</summary>
sealed class OwnCarHider
{
    readonly List<MeshRenderer> _hidden = [];

    static DVK_CarControllerV4? OwnCar => DVK_GameInputProvider.CurrentCarController;

    public void Darken()
    {
        OwnCar?.GetInChildren<CarLightProps>()?.ForceLightsOff();
        SetEngineSoundActive(false);
    }

    /// <summary>For every frame, since parts that come later must stay out of sight too.</summary>
    public void HideParts()
    {
        if (OwnCar is not { } car) return;
        foreach (var renderer in car.GetAllInChildren<MeshRenderer>())
        {
            if (!renderer.IsEnabled) continue;
            renderer.IsEnabled = false;
            _hidden.Add(renderer);
        }
    }

    public void Show()
    {
        SetRenderersEnabled(_hidden.Where(renderer => renderer.Lives()), true);
        _hidden.Clear();
        OwnCar?.GetInChildren<CarLightProps>(includeInactive: true)?.RestoreLights();
        SetEngineSoundActive(true);
    }

    public void SetEngineSoundActive(bool isActive)
    {
        if (OwnCar?.GetInChildren<VehicleEngineSound>(includeInactive: true) is not { } engine) return;
        if (!isActive) engine.MuteAllEngineAudioSources();
        engine.IsEnabled = isActive;
    }

    static void SetRenderersEnabled(IEnumerable<MeshRenderer> renderers, bool isEnabled)
    {
        foreach (var renderer in renderers) renderer.IsEnabled = isEnabled;
    }
}
