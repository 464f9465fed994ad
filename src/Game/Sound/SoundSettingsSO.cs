namespace Hairpin.Game;

/// <summary>What one <see cref="Game.SoundType"/> sounds like: a row of the sheet Sounds.</summary>
public sealed class SoundSettings
{
    public SoundType SoundType { get; init; }

    /// <summary>The keys of its clips, with spaces between them. Several are taken in turn.</summary>
    public string SoundKey { get; init; } = "";

    public float Volume { get; init; } = 1;

    /// <summary>Seconds of game time before it starts.</summary>
    public float Delay { get; init; }

    public bool Loop { get; init; }

    /// <summary>Seconds before it can start again: copies that follow each other closely are only louder.</summary>
    public float ShortestRepeat { get; init; } = 0.04f;

    /// <summary>Its next copy ends the last one: for a long sound that may come in a row.</summary>
    public bool Restarts { get; init; }

    /// <summary>The cars are quieter beside it: for what mustn't be missed while driving.</summary>
    public bool MakesRoom { get; init; }

    /// <summary>The slots of a car that sound like this when they are changed, with spaces between them.</summary>
    public string Customizations { get; init; } = "";

    public IReadOnlyList<string> Keys => field ??= SoundKey.Split(' ', StringSplitOptions.RemoveEmptyEntries);
}

/// <summary>Tells which clips a sound has and how they are played.</summary>
public interface ISoundSettingsProvider
{
    SoundSettings GetSoundSettings(SoundType soundType);

    IReadOnlyDictionary<SoundType, SoundSettings> GetAllSoundSettings();

    /// <summary>What is heard when a slot of the car is changed.</summary>
    SoundType GetCustomizationSound(CustomizationType type);
}

/// <summary>The settings of every <see cref="SoundType"/>.</summary>
public sealed class SoundSettingsSO(IReadOnlyList<SoundSettings> rows) : ISoundSettingsProvider
{
    /// <summary>The asset container of their clips.</summary>
    public const string Clips = "Sounds-UISounds";

    readonly Dictionary<SoundType, SoundSettings> _settings = rows.ToDictionary(row => row.SoundType);

    readonly Dictionary<SoundType, List<CustomizationType>> _customizationSoundSettings = rows.ToDictionary(
        row => row.SoundType,
        row => row.Customizations.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<CustomizationType>).ToList());

    public SoundSettings GetSoundSettings(SoundType soundType) => _settings[soundType];

    public IReadOnlyDictionary<SoundType, SoundSettings> GetAllSoundSettings() => _settings;

    public SoundType GetCustomizationSound(CustomizationType type)
    {
        foreach (var (sound, types) in _customizationSoundSettings)
        {
            if (types.Contains(type)) return sound;
        }
        return SoundType.None;
    }
}
