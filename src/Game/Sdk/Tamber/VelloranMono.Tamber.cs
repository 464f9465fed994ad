/*
 * Configures and starts Tamber from SDKConfigs, and returns a flag that tells the start-up
 * sequence when it is ready. Once Tamber is up, OnTamberSDKReady turns on the tracking of clips
 * and Adjust events and then passes on the experiment groups. FetchUserTagsOnce runs apart from
 * this and relies on _isFirstBootWithTamber, which TamberInitializer sets.
 */
namespace Hairpin.Game;

// Starts our own analytics, and hands them what the others know.
public sealed partial class VelloranMono
{
    /// <summary>Events are rare here: so many of them go together, or whatever there is after so many seconds.</summary>
    const int TamberQueueSize = 10, TamberQueueTimer = 90;

    bool _isFirstBootWithTamber;
    bool _tagInfoAdded;

    bool AsksForRemoteValues => SDKConfigs.Tamber.UseRemoteConfig && SDKConfigs.ParameterService != "";

    InitializeFlag TamberInitializer()
    {
        // Read before Tamber.Initialize and kept, so that later steps go by the state before this
        // start.
        _isFirstBootWithTamber = Tamber.IsFirstBootWithTamber();
        var isLogging = SDKConfigs.Velloran.DevMode;
        var config = new TamberConfig();
        config.SetGCloudProjectNumber(SDKConfigs.Tamber.GcloudProjectNumber);
        config.SetQueueSize(TamberQueueSize);
        config.SetQueueTimer(TamberQueueTimer);
        config.SetIsLogsEnabled(isLogging);
        config.SetSuppressError(!isLogging);
        config.SetEnvironment(StoredEnvironment == ServiceEnvironment.Sandbox ? TamberEnvironment.Sandbox : TamberEnvironment.Production);
        // The game is asked on the first boot only; later, or without a delegate, the setting is
        // left alone.
        if (_isFirstBootWithTamber && Delegates.UserExistBeforeSDK is { } ask) config.SetUserExistedBeforeSdk(ask());
        config.SetUseRemoteConfigs(AsksForRemoteValues, AsksForRemoteValues ? OnRemoteConfigAnswered : null);
        Tamber.Initialize(config);
        OnTamberSDKReady().Forget();
        VelloranAPI.AddDebugInfo("TamberEnvironment", () => Tamber.GetEnvironment(), "Quorvel");
        return new(SdkType.TamberSdk, IsTamberReady, SDKConfigs.Tamber);
    }

    /// <summary>
    /// Any state other than NotFetched will do here, while UpdateAbGroupWhenReady insists on
    /// Fetched.
    /// </summary>
    bool IsTamberReady() =>
        Tamber.IsInitialized && (!AsksForRemoteValues || Tamber.RemoteConfigurationState != RemoteConfigState.NotFetched);

    async Task OnTamberSDKReady()
    {
        await Tamber.WaitUntilInitialize;
        Tamber.TrackMaxEvents();
        Tamber.TrackAdjustEvents();
        await UpdateAbGroupWhenReady();
    }

    Task UpdateAbGroupWhenReady() => WhenReady(
        () => (!AsksForRemoteValues || Tamber.RemoteConfigurationState == RemoteConfigState.Fetched) && TryGetExperiments(out _),
        () =>
        {
            // The condition threw its result away, so the groups are read again here; either may
            // be missing.
            TryGetExperiments(out var experiments);
            if (experiments.Primary is { } primary) Tamber.SetAbGroup(primary.Value);
            if (experiments.Secondary is { } secondary) Tamber.SetAbGroup02(secondary.Value);
        });

    /// <summary>What a new player's first clips are worth says what kind of player he is.</summary>
    void FetchUserTagsOnce(AdInfo rewarded)
    {
        if (!_isFirstBootWithTamber || HasUserTagsAssigned) return;
        // Revenue is for one clip; times 1000 it is the worth of a thousand such clips: 0.02
        // becomes 20.
        Tamber.FetchUserTags(
            rewarded.Revenue * 1000,
            tags =>
            {
                // Without tags nothing is assigned, and _tagInfoAdded stays false, so a later
                // answer can still be shown.
                if (tags.Count == 0) return;
                AssignUserTags(tags);
                AddTagInfo(tags);
            },
            message =>
            {
                VelloranAPI.WriteLine($"Fetch user tags failed: {message}");
                AddTagInfo(null);
            });
    }

    void AddTagInfo(Dictionary<string, string?>? tags)
    {
        // The first call wins, so a key isn't added to the console twice.
        if (_tagInfoAdded) return;
        _tagInfoAdded = true;
        if (tags is null) VelloranAPI.AddDebugInfo("UserTags", () => "null", "UserTags");
        foreach (var (key, value) in tags ?? []) VelloranAPI.AddDebugInfo(key, () => value, "UserTags");
    }
}
