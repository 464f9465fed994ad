using static Hairpin.Game.EventManager;

namespace Hairpin.Play.Tests;

public sealed class InterruptionTests : IDisposable
{
    readonly GameHost _game = GameHost.Start();
    readonly List<InterruptionTurn> _opened = [];
    readonly HashSet<InterruptionTurn> _due = [];

    public void Dispose() => _game.Dispose();

    void Join(InterruptionTurn turn, Action? open = null, Func<bool>? keepsOthersAway = null)
    {
        void TakeTurn()
        {
            _opened.Add(turn);
            _due.Remove(turn);
            ChangeScreen!(ScreenType.Settings);
        }

        Scene.Active.Add(new SceneObject($"{turn}").With(new Interruption
        {
            Turn = turn,
            IsDue = () => _due.Contains(turn),
            Open = open ?? TakeTurn,
            KeepsOthersAway = keepsOthersAway ?? (() => false),
        }));
    }

    [Fact]
    public void Five_that_want_the_screen_at_once_get_it_one_after_another_in_their_order()
    {
        InterruptionTurn[] turns = [.. Enum.GetValues<InterruptionTurn>()[1..]];
        foreach (var turn in turns.Reverse()) Join(turn);
        _due.UnionWith(turns);

        for (var opened = 1; opened <= turns.Length; opened++)
        {
            _game.Run(0.9);
            Assert.Equal(opened - 1, _opened.Count);
            _game.Run(3);
            Assert.Equal(turns[..opened], _opened);
            HidePopupScreen!(ScreenType.Settings);
        }
        _game.Run(3);
        Assert.Equal(turns, _opened);
    }

    [Fact]
    public void One_waits_while_anything_else_has_the_player_and_another_that_fails_does_not_stop_it()
    {
        var isNearCargo = false;
        Join(InterruptionTurn.CargoReward, () => throw new InvalidOperationException(), () => isNearCargo);
        Join(InterruptionTurn.TimeAway);
        (Action Begin, Action End)[] occupations =
        [
            (() => ChangeScreen!(ScreenType.ProgressMap), () => ChangeScreen!(ScreenType.Idle)),
            (() => ChangeScreen!(ScreenType.Settings), () => HidePopupScreen!(ScreenType.Settings)),
            (() => OnPanelChanged!(PanelType.Tuning), () => OnPanelChanged!(PanelType.Upgrade)),
            (() => IsTutorialRunning = true, () => IsTutorialRunning = false),
            (() => IsCustomTutorialActive = true, () => IsCustomTutorialActive = false),
            (() => IsAdPlaying = true, () => IsAdPlaying = false),
            (() => Application.PauseChanged!(true), () => Application.PauseChanged!(false)),
            (() => BlockChestReward = true, () => BlockChestReward = false),
            (() => Place.Road = Road.Race, () => Place.Road = Road.Main),
            (() => Transitioning = true, () => Transitioning = false),
            (() => isNearCargo = true, () => isNearCargo = false),
        ];
        foreach (var (begin, end) in occupations)
        {
            begin();
            _due.UnionWith([InterruptionTurn.CargoReward, InterruptionTurn.TimeAway]);
            _game.Run(3);
            Assert.Empty(_opened);

            end();
            _game.Run(2);
            Assert.Equal([InterruptionTurn.TimeAway], _opened);
            _opened.Clear();
            HidePopupScreen!(ScreenType.Settings);
        }
    }
}
