namespace Hairpin.Game;

/// <summary>
/// What a driver can do with his devices: three maps of actions, whose keys and buttons stand in DVK_InputActions.json by control scheme.
/// </summary>
public sealed partial class DVK_InputActions : IDisposable
{
    const string AssetName = "DVK_InputActions.json";

    public DVK_InputActions()
    {
        using var file = new StreamReader(typeof(DVK_InputActions).Assembly.GetManifestResourceStream(AssetName)!);
        asset = InputActionAsset.FromJson(file.ReadToEnd());
        (Vehicle, Camera, Optional) = (new(MapOf("Vehicle")), new(MapOf("Camera")), new(MapOf("Optional")));
    }

    public InputActionAsset asset { get; }
    public VehicleActions Vehicle { get; }
    public CameraActions Camera { get; }
    public OptionalActions Optional { get; }

    public InputControlScheme KeyboardMouseScheme => SchemeOf("Keyboard Mouse");
    public InputControlScheme GamepadScheme => SchemeOf("Gamepad");
    public InputControlScheme G920Scheme => SchemeOf("G920");
    public InputControlScheme OculusQuestScheme => SchemeOf("Oculus Quest");

    public void Dispose() => asset.Disable();

    InputActionMap MapOf(string name) => asset.Maps.First(map => map.Name == name);

    InputControlScheme SchemeOf(string name) => asset.ControlSchemes.First(scheme => scheme.Name == name);

    /// <summary>The actions of one map, and whoever wants to hear of each that is worked or let go.</summary>
    public abstract class Actions<TListener>
    {
        public void AddCallbacks(TListener listener)
        {
            foreach (var (action, callback) in CallbacksOf(listener))
            {
                action.Performed += callback;
                action.Canceled += callback;
            }
        }

        public void RemoveCallbacks(TListener listener)
        {
            foreach (var (action, callback) in CallbacksOf(listener))
            {
                action.Performed -= callback;
                action.Canceled -= callback;
            }
        }

        protected abstract (InputAction Action, Action<InputAction> Callback)[] CallbacksOf(TListener listener);
    }
}
