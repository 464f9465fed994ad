namespace Hairpin.Content;

/// <summary>A small scene that shows one thing and goes through named steps. After the last step it stays open to be played with.</summary>
public sealed class Stage
{
    readonly Func<Stage, Task> _script;

    internal Stage(string name, Func<Stage, Task> script) => (Name, _script) = (name, script);

    public static IEnumerable<string> Names => All.Select(stage => stage.Mark.Name).Order(StringComparer.Ordinal);

    public string Name { get; }
    public string CurrentStep { get; private set; } = "";
    public bool IsFinished { get; private set; }

    /// <summary>Looks at each page as it has opened, while the stage waits. Without him it is checked, in every language.</summary>
    internal Func<Task>? Photographer { get; init; }

    static IEnumerable<(StageAttribute Mark, Func<Stage, Task> Method)> All => Marked.With<StageAttribute, Func<Stage, Task>>();

    /// <summary>What isn't one of the game's screens is a page of controls, and tall in any window.</summary>
    public SceneObject Show(SceneObject thing)
    {
        if (thing.Get<UIScreen>() is null && thing.Get<Canvas>() is { } page) page.StaysTall = true;
        return Scene.Active.Add(thing);
    }

    /// <summary>A bound service.</summary>
    public T Get<T>(string? id = null) where T : class => Container.Current.Resolve<T>(id);

    public void Set<T>(string parameter, T value) => Container.Current.Resolve<GenericParameter<T>>(parameter).Value = value;

    /// <summary>The whole game, in which somebody who knows all features sits in this level's car.</summary>
    public async Task StartGame(int level = 1)
    {
        Lessons.CompleteAll();
        GameHost.BeginAt(level);
        Get<SceneMap>().Load(SceneType.PreInit);
        await Step("the game starts", 0);
        await Wait.Until(() => EventManager.RecentMainScreen == ScreenType.Idle);
    }

    /// <summary>Names what happens now and gives it time.</summary>
    public Wait Step(string name, double seconds = 1)
    {
        CurrentStep = name;
        Log.Info($"[Stage] {Name}: {name}");
        return Wait.Unscaled(seconds);
    }

    /// <summary>What must be true by now. If it isn't, the stage goes on and its test fails.</summary>
    public void Check(bool holds, string claim)
    {
        if (!holds) Log.Error($"[Stage] {Name}, after \"{CurrentStep}\": it is not true that {claim}.");
    }

    /// <summary>Gives a page the time to open, and reads it.</summary>
    public async Task Look()
    {
        await Step("as it opens");
        await ReadInEveryLanguage(0.1);
    }

    /// <summary>Goes through the languages, and checks in each that every text can be read, and every button pressed.</summary>
    public async Task ReadInEveryLanguage(double seconds = 0.5)
    {
        var before = Localization.LanguageCode;
        foreach (var code in Photographer is null ? Localization.LanguageCodes.Reverse() : [before])
        {
            Localization.SetLanguage(code);
            await Step($"in {code}", seconds);
            await Visit();
        }
        Localization.SetLanguage(before);
    }

    internal static Stage Named(string name, Func<Task>? photographer = null)
    {
        var script = All.FirstOrDefault(stage => stage.Mark.Name.Equals(name, StringComparison.OrdinalIgnoreCase)).Method
            ?? throw new ReadableException($"There is no stage \"{name}\". Choose one of: {string.Join(", ", Names)}.");
        return new(name, script) { Photographer = photographer };
    }

    internal void Open()
    {
        Scene.Load(Name);
        Play().Forget();
    }

    Task Visit() => Photographer is null ? CheckInAnyWindow() : Photographer();

    /// <summary>In a tall window and in a wide one; but whoever watches the stage has a window of his own.</summary>
    async Task CheckInAnyWindow()
    {
        var own = Canvas.Size;
        foreach (var page in Canvas.Pages)
        {
            Canvas.Follow(page);
            await Wait.Frames(2);
            var faults = InterfaceProbe.Faults();
            var window = Canvas.IsWide ? "in a wide window" : "in a tall window";
            Check(faults.Count == 0, $"every text can be read and every button pressed {window}: {string.Join(" ", faults).TrimEnd('.')}");
        }
        Canvas.Follow(own);
    }

    async Task Play()
    {
        try
        {
            await _script(this);
        }
        finally
        {
            IsFinished = true;
        }
    }
}
