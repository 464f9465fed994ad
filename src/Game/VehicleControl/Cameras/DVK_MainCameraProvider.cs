namespace Hairpin.Game;

/// <summary>Tells when another camera fills the window.</summary>
public static class DVK_MainCameraProvider
{
    [ThreadStatic] public static Action<Camera>? OnMainCameraChanged;

    [ThreadStatic] static Camera? _lastCamera;

    /// <summary>The one that was announced last, as long as it is there.</summary>
    public static Camera? MainCamera => _lastCamera is { IsRunning: true } ? _lastCamera : _lastCamera = Camera.Current;

    /// <summary>Looks for another camera now. The <see cref="DVK_SceneManager"/> does so in every frame.</summary>
    public static void ForceRefresh()
    {
        var camera = Camera.Current;
        if (camera == _lastCamera) return;
        _lastCamera = camera;
        if (camera is not null) OnMainCameraChanged?.Invoke(camera);
    }
}
