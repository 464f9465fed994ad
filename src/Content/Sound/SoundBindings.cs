namespace Hairpin.Content;

/// <summary>Fills the sound settings from their sheets, and places what plays them.</summary>
static class SoundBindings
{
    static IReadOnlyList<SoundSettings> Sounds => Sheet.Read<SoundSettings>("Sounds");
    static IReadOnlyList<AmbienceRow> Places => Sheet.Read<AmbienceRow>("Ambience");
    static IReadOnlyList<AmbienceRow> RoadPlaces => [.. Places.Where(place => place.Weekend == EnvironmentType.Default)];
    static IReadOnlyList<AmbienceRow> WeekendPlaces => [.. Places.Where(place => place.Weekend != EnvironmentType.Default)];

    [Bindings]
    static void Bind(Container container)
    {
        Sheet.RequireOneRowEach("Sounds", Sounds, row => row.SoundType, Enum.GetValues<SoundType>().Except([SoundType.None]));
        Sheet.RequireOneRowEach("Ambience", RoadPlaces, row => row.Environment, Enum.GetValues<RollScreenEnvironmentType>());
        Sheet.RequireOneRowEach("Ambience", WeekendPlaces, row => row.Weekend, Environments.WeekendLands);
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
        var places = RoadPlaces.ToDictionary(place => place.Environment);
        var weekends = WeekendPlaces.ToDictionary(place => place.Weekend);
        var ambience = new AmbientCrossfadePlayer
        {
            ClipsOf = (type, night) => places[type].ClipsBy(night),
            WeekendClipsOf = (type, night) => weekends[type].ClipsBy(night),
            GarageClips = ["ambience/garage"],
        };
        return new SceneObject("Sound").With(new AudioListenerHolder(), new SoundMix(), new AudioSourceController(), ambience, new HapticManager());
    }

    static void RequireClips(object row, string column, IReadOnlyList<string> clips)
    {
        if (clips.Count == 0) throw Sheet.Fault(row, column, $"it names no sound");
    }

    /// <summary>A row of the sheet Ambience: the loops of an environment or of a weekend event's land, with spaces between them.</summary>
    sealed class AmbienceRow
    {
        public RollScreenEnvironmentType Environment { get; init; }
        public EnvironmentType Weekend { get; init; }
        public string Day { get; init; } = "";
        public string Night { get; init; } = "";

        public IReadOnlyList<string> DayClips => field ??= ClipsIn(Day);
        public IReadOnlyList<string> NightClips => field ??= ClipsIn(Night);

        public IReadOnlyList<string> ClipsBy(bool night) => night ? NightClips : DayClips;

        static string[] ClipsIn(string cell) => cell.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    }
}
