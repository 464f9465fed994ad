namespace Hairpin.Content;

/// <summary>Fills the sound settings from their sheets, and places what plays them.</summary>
static class SoundBindings
{
    static IReadOnlyList<SoundSettings> Sounds => Sheet.Read<SoundSettings>("Sounds");
    static IReadOnlyList<AmbienceRow> Places => Sheet.Read<AmbienceRow>("Ambience");

    [Bindings]
    static void Bind(Container container)
    {
        Sheet.RequireOneRowEach("Sounds", Sounds, row => row.SoundType, Enum.GetValues<SoundType>().Except([SoundType.None]));
        Sheet.RequireOneRowEach("Ambience", Places, row => row.Environment, Enum.GetValues<RollScreenEnvironmentType>());
        foreach (var sound in Sounds)
        {
            RequireClips(sound, nameof(sound.SoundKey), sound.Keys);
            foreach (var slot in sound.Customizations.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                if (!Enum.IsDefined(typeof(CustomizationType), slot))
                    throw Sheet.Fault(sound, nameof(sound.Customizations), $"a car has no slot \"{slot}\"");
            }
        }
        foreach (var place in Places)
        {
            RequireClips(place, nameof(place.Day), place.DayClips);
            RequireClips(place, nameof(place.Night), place.NightClips);
        }
        container.BindAll(new SoundSettingsSO(Sounds));
    }

    [Assets]
    static IEnumerable<ObjectReference> Clips() =>
        Sounds.SelectMany(row => row.Keys).Distinct().Select(key => new ObjectReference(SoundSettingsSO.Clips, key, () => AudioClip.Named(key)));

    [Resident(Home.Core)]
    static SceneObject Players()
    {
        var places = Places.ToDictionary(place => place.Environment);
        var ambience = new AmbientCrossfadePlayer { ClipsOf = (type, night) => night ? places[type].NightClips : places[type].DayClips };
        return new SceneObject("Sound").With(new AudioListenerHolder(), new SoundMix(), new AudioSourceController(), ambience, new HapticManager());
    }

    static void RequireClips(object row, string column, IReadOnlyList<string> clips)
    {
        if (clips.Count == 0) throw Sheet.Fault(row, column, $"it names no sound");
    }

    /// <summary>A row of the sheet Ambience: the loops of an environment, with spaces between them.</summary>
    sealed class AmbienceRow
    {
        public RollScreenEnvironmentType Environment { get; init; }
        public string Day { get; init; } = "";
        public string Night { get; init; } = "";

        public IReadOnlyList<string> DayClips => field ??= ClipsIn(Day);
        public IReadOnlyList<string> NightClips => field ??= ClipsIn(Night);

        static string[] ClipsIn(string cell) => cell.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    }
}
