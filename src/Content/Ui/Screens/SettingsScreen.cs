using static Hairpin.Content.Kit;
using static Hairpin.Game.LocalizationLanguage;

namespace Hairpin.Content;

/// <summary>The settings, and the choice of language over them.</summary>
static class SettingsScreen
{
    /// <summary>Each language in its own words, so that a player finds his whatever is set.</summary>
    static readonly OrderedDictionary<LocalizationLanguage, (string Flag, string Name)> Languages = new()
    {
        [English] = ("flag_gb", "English"),
        [Turkish] = ("flag_tr", "Türkçe"),
        [Japanese] = ("flag_jp", "日本語"),
        [German] = ("flag_de", "Deutsch"),
        [Russian] = ("flag_ru", "Русский"),
        [Portuguese] = ("flag_br", "Português"),
        [Spanish] = ("flag_es", "Español"),
        [Thai] = ("flag_th", "ไทย"),
        [French] = ("flag_fr", "Français"),
        [Korean] = ("flag_kr", "한국어"),
    };

    [Screen(ScreenType.Settings, IsPopup = true)]
    static SceneObject Settings()
    {
        static Box Line(int index) => Box.Fill.Line(index, 6, 14);

        var sound = SliderRow(Line(0), "sound", "Settings/Sound");
        var music = SliderRow(Line(1), "ambience", "Settings/Music");
        var graphics = OptionRow(Line(2), "graphics", "Settings/Graphics");
        var vibration = OptionRow(Line(3), "vibration", "Settings/Vibration");
        var units = OptionRow(Line(4), "unit", "Settings/Units");
        var language = LinkRow(Line(5), "language", "Settings/Language");
        var foot = Box.Fill.WithoutBottom(34).BottomPart(120);
        var report = Button(foot.WithoutRight(286), "Settings/Report", Theme.Purple, "megaphone");
        report.Clicked += VelloranAPI.ShowBugReportPanel;
        var quit = Button(foot.RightPart(262), "Settings/Quit", Theme.Blue);
        quit.Clicked += Application.Quit;
        var version = Label(Box.Fill.BottomPart(40).Move(0, 14), "", Theme.Tiny.In(Color.Hex(0xC9DCFF)));
        var unlock = UnlockPanel();
        version.SceneObject.Holding(DeveloperDoor(() => unlock.ChangeCanvasState(true)));
        var popup = Popup(Box.Fill.Middle(960, 1340), "Settings/Title");
        var rows = Tray(Box.Fill.WithoutBottom(300), sound.Row, music.Row, graphics, vibration, units, language.Row);
        var keys = Paragraph(Box.Fill.WithoutBottom(164).BottomPart(126), "Settings/Keys", Theme.Small);
        popup.Room.Holding(rows, keys, report, quit, version);
        popup.Close.SceneObject.Add(new ScreenOpener { RecentMainScreen = true });

        var languages = LanguagePopup();
        language.Button.SceneObject.Add(new LanguagePopupButton { LanguagePopup = languages });
        return Screen("Settings", Sorting.Popup, popup, languages, unlock).With(
            new ScreenOpenSound(SoundType.PopupOpen),
            new SettingsScreenController
            {
                SoundSlider = sound.Slider,
                SoundText = sound.Value,
                MusicSlider = music.Slider,
                MusicText = music.Value,
                GraphicsRow = graphics,
                VibrationRow = vibration,
                SpeedUnitRow = units,
                VersionText = version,
            },
            new LanguageSelectController
            {
                LocalizationSettingObject = language.Row.SceneObject,
                ShowLanguage = current =>
                {
                    language.Button.Icon!.Sprite = Sprite.Named(Languages[current].Flag);
                    language.Button.Label.Value = Languages[current].Name;
                },
            },
            new Restyle(() => popup.SceneObject.Active = !languages.Active));
    }

    /// <summary>Four unmarked buttons along the version, to be tapped from left to right.</summary>
    static SceneObject DeveloperDoor(Action open)
    {
        int[] order = [0, 1, 2, 3];
        Button[] buttons = [.. order.Select(index => Group($"Unmarked{index}", Box.Fill.Column(index, order.Length, 0)).Add(new Button()))];
        return Group("DeveloperDoor", Box.Fill, [.. buttons])
            .With(new HiddenSequence { Buttons = buttons, CorrectOrder = order, Completed = open });
    }

    /// <summary>No player is meant to see it, so its words aren't translated.</summary>
    static SRActivationPanel UnlockPanel()
    {
        var popup = Popup(Box.Fill.Middle(900, 560).Move(0, -120), "Developers");
        var phrase = Field(Box.Fill.TopPart(120).Move(0, 30), "Pass phrase", maxLength: 60);
        var open = Button(Box.Fill.BottomPart(140).Inset(160, 0), "OPEN", Theme.Yellow).Named("OpenConsole");
        popup.Room.Holding(phrase, open);
        var group = new CanvasGroup();
        return Group("Unlock", Box.Fill, popup).With(group)
            .Add(new SRActivationPanel { Group = group, Phrase = phrase, Open = open, Cancel = [popup.Close, popup.Outside] });
    }

    static SceneObject LanguagePopup()
    {
        List<LanguageSelectButton> cards = [];
        foreach (var (index, (language, (flag, name))) in Languages.Index())
        {
            var place = Box.Fill.Line(index / 2, (Languages.Count + 1) / 2, 18).Column(index % 2, 2, 18);
            var card = ChoiceCard(place, flag, name).Named(language.Name());
            cards.Add(card.SceneObject.Add(new LanguageSelectButton { Language = language }));
        }
        var popup = Popup(Box.Fill.Middle(960, 1150), "Settings/Language").Hidden();
        popup.Room.Holding(Tray(Box.Fill, [.. cards]));
        return popup.SceneObject.With(new LanguageSelectPopup { CloseButtons = [popup.Close, popup.Outside], LanguageButtons = cards });
    }
}
