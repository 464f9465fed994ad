using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Hairpin.Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("hairpin-").FullName;
    GameLoop? _loop;

    string StorePath => Path.Combine(_folder, "preferences.db");

    public void Dispose()
    {
        _loop?.Abandon();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void A_killed_game_keeps_its_finished_frames_and_nothing_of_the_unfinished_one()
    {
        var loop = Start();
        Preferences.SetInt("money", 100);
        Preferences.SetString("name", "Ünal'ın 車");
        Preferences.SetString("empty", "");
        Preferences.SetString("long", new string('é', 5000));
        Preferences.SetInt("gone", 1);
        loop.Frame(0.02);
        Preferences.DeleteKey("gone");
        loop.Frame(0.02);
        Preferences.SetInt("money", 40);
        Preferences.SetInt("level", 2);

        Start();

        Assert.Equal(["empty", "long", "money", "name"], Preferences.Keys.Order());
        Assert.Equal(("", new string('é', 5000)), (Preferences.GetString("empty", "missing"), Preferences.GetString("long")));
        Assert.Equal((100, "Ünal'ın 車"), (Preferences.GetInt("money"), Preferences.GetString("name")));
    }

    [Fact]
    public void A_damaged_number_is_kept_and_named_before_it_is_written_over()
    {
        Start();
        Preferences.SetString("paidMark", "12#4");

        Preferences.SetInt("paidMark", Preferences.GetInt("paidMark", 7) + 1);

        Assert.Equal((8, "12#4"), (Preferences.GetInt("paidMark"), Preferences.GetString("paidMark" + Preferences.BackupSuffix)));
        Assert.Contains("paidMark", Assert.Single(Log.Journal!.Errors));
    }

    [Fact]
    public void A_store_that_is_cut_anywhere_is_set_aside_and_the_game_goes_on_from_its_last_copy()
    {
        var loop = Start();
        Preferences.SetString("long", new string('x', 9000));
        Preferences.SetInt("money", 500);
        loop.Dispose();
        Start().Dispose();
        var whole = File.ReadAllBytes(StorePath);

        for (var length = 0; length < whole.Length; length += 100)
        {
            File.WriteAllBytes(StorePath, whole[..length]);

            loop = Start();

            Assert.Equal(SaveLoss.SinceCopy, Preferences.Loss);
            Assert.Equal((500, 9000), (Preferences.GetInt("money"), Preferences.GetString("long").Length));
            Assert.Contains(StorePath, Assert.Single(Log.Journal!.Errors));
            Assert.Equal(length, new FileInfo(StorePath + ".damaged-1").Length);
            loop.Dispose();
            File.Delete(StorePath + ".damaged-1");
        }
    }

    [Fact]
    public void A_store_that_is_missing_comes_back_from_its_copy()
    {
        var loop = Start();
        Preferences.SetInt("level", 23);
        loop.Dispose();
        Start().Dispose();
        File.Delete(StorePath);

        loop = Start();

        Assert.Equal((SaveLoss.Missing, 23), (Preferences.Loss, Preferences.GetInt("level")));
        Assert.Contains("is missing", Assert.Single(Log.Journal!.Errors));
        loop.Dispose();
        Start();
        Assert.Equal((SaveLoss.None, 23), (Preferences.Loss, Preferences.GetInt("level")));
    }

    [Fact]
    public void A_store_that_vanished_after_a_kill_comes_back_from_its_copy_and_not_from_its_log()
    {
        var loop = Start();
        for (var key = 0; key < 300; key++)
        {
            Preferences.SetString($"{key * 7 % 300}", new string('x', 500));
            loop.Frame(0.02);
        }
        loop.Dispose();
        loop = Start();
        Preferences.FinishCheckpoint();
        Preferences.SetString("5", new string('y', 2000));
        loop.Frame(0.02);
        var log = File.ReadAllBytes(StorePath + "-wal");
        loop.Dispose();
        File.Delete(StorePath);
        File.WriteAllBytes(StorePath + "-wal", log);

        Start();

        Assert.Equal(SaveLoss.Missing, Preferences.Loss);
        Assert.Equal(300, Preferences.Keys.Count(key => Preferences.GetString(key) == new string('x', 500)));
    }

    [Fact]
    public void The_log_of_a_killed_game_completes_its_own_store_and_spoils_no_backup()
    {
        var loop = Start();
        Preferences.SetInt("frame", -1);
        loop.Dispose();
        var backup = File.ReadAllBytes(StorePath);
        byte[] olderBackup = [.. backup[..68], 0, 0, 0, 0, .. backup[72..]];     // of a game that didn't count yet
        Start();
        Preferences.FinishCheckpoint();

        for (var frame = 0; frame < 1600; frame++)
        {
            Preferences.SetInt("frame", frame);
            Preferences.SetString($"{frame % 400}", new string('x', frame));
            _loop!.Frame(0.02);
            if (frame % 400 != 399) continue;

            // What the disk holds at a kill.
            Preferences.FinishCheckpoint();
            var killed = (Store: File.ReadAllBytes(StorePath), Log: File.ReadAllBytes(StorePath + "-wal"));
            Assert.Equal(frame, FrameIn(killed.Store, killed.Log));
            Assert.Equal(-1, FrameIn(backup, killed.Log));
            Assert.Equal(-1, FrameIn(olderBackup, killed.Log));
        }

        static int FrameIn(byte[] store, byte[] log)
        {
            var folder = Directory.CreateTempSubdirectory("hairpin-").FullName;
            File.WriteAllBytes(Path.Combine(folder, "preferences.db"), store);
            File.WriteAllBytes(Path.Combine(folder, "preferences.db-wal"), log);
            PreferenceStore.Open(folder, out var values, out var loss).Dispose();
            Directory.Delete(folder, recursive: true);
            Assert.Equal(SaveLoss.None, loss);
            return int.Parse(values["frame"], CultureInfo.InvariantCulture);
        }
    }

    /// <summary>Of games that didn't count their logs yet, and would all begin with the same numbers.</summary>
    [Fact]
    public void Two_old_saved_games_never_take_each_others_log()
    {
        byte[][] logs = [LogOfAKilledGame("red"), LogOfAKilledGame("blue")];
        File.WriteAllBytes(StorePath + "-wal", logs[0]);

        Start();

        Assert.Equal((SaveLoss.None, "blue"), (Preferences.Loss, Preferences.GetString("car")));

        byte[] LogOfAKilledGame(string car)
        {
            var loop = Start();
            Preferences.SetString("car", car);
            loop.Dispose();
            Meddle("PRAGMA application_id = 0").Dispose();
            loop = Start();
            Preferences.FinishCheckpoint();
            Preferences.SetInt("money", 1);
            loop.Frame(0.02);
            var log = File.ReadAllBytes(StorePath + "-wal");
            loop.Dispose();
            return log;
        }
    }

    [Theory, InlineData(5000), InlineData(0)]
    public void A_damaged_store_without_a_copy_is_kept_and_named_and_the_game_starts(int length)
    {
        File.WriteAllText(StorePath, new string('x', length));

        var loop = Start();
        Assert.Equal(SaveLoss.Everything, Preferences.Loss);
        Assert.Contains(StorePath, Assert.Single(Log.Journal!.Errors));
        Assert.Equal(new string('x', length), File.ReadAllText(StorePath + ".damaged-1"));

        Preferences.SetInt("money", 1);
        loop.Dispose();
        Start();
        Assert.Equal((SaveLoss.None, 1), (Preferences.Loss, Preferences.GetInt("money")));
    }

    [Fact]
    public void A_store_behind_links_is_kept_where_it_lies_and_missed_while_its_disk_is_away()
    {
        if (OperatingSystem.IsWindows()) return;     // Only an administrator may make a link there.
        var loop = Start();
        Preferences.SetInt("money", 7);
        loop.Dispose();
        var disk = Directory.CreateDirectory(Path.Combine(_folder, "disk")).FullName;
        File.Move(StorePath, Path.Combine(disk, "save.db"));
        Directory.CreateDirectory(Path.Combine(_folder, "deep", "er", "in"));
        Link("preferences.db", "folder/in/link");
        Link("folder", "deep/er");
        Link("deep/er/in/link", "../../link");
        Link("deep/link", Path.Combine(disk, "save.db"));

        loop = Start();
        Assert.Equal((SaveLoss.None, 7), (Preferences.Loss, Preferences.GetInt("money")));
        Preferences.SetInt("money", 8);
        loop.Frame(0.02);
        Start().Dispose();
        Assert.Equal((SaveLoss.None, 8), (Preferences.Loss, Preferences.GetInt("money")));

        Directory.Move(disk, disk + "-away");
        Directory.CreateDirectory(disk);
        Assert.Equal(disk, Assert.Throws<SaveException>(Start).Folder);
        Assert.Empty(Directory.GetFiles(disk));

        void Link(string name, string target) => File.CreateSymbolicLink(Path.Combine(_folder, name), target);
    }

    [Fact]
    public void A_folder_that_is_deleted_while_the_game_runs_comes_back_with_everything()
    {
        var loop = Start();
        Preferences.SetInt("money", 7);
        loop.Frame(0.02);
        Directory.Delete(_folder, recursive: true);
        File.WriteAllText(_folder, "in the way");
        loop.Frame(0.02);
        Assert.True(Preferences.IsFailing);

        File.Delete(_folder);
        Preferences.SetInt("level", 2);
        loop.Frame(0.02);
        Assert.False(Preferences.IsFailing);
        Assert.Contains("close the other window", Assert.Throws<SaveException>(() => PreferenceStore.Claim(_folder)).Message);

        Start();
        Assert.Equal((7, 2), (Preferences.GetInt("money"), Preferences.GetInt("level")));
    }

    [Fact]
    public void A_second_game_on_the_same_folder_is_told_so()
    {
        using var first = PreferenceStore.Claim(_folder);

        Assert.Equal("Boot/InUse", Assert.Throws<SaveException>(Start).Term);
    }

    [Fact]
    public void A_second_game_whose_folder_has_a_link_to_the_same_store_is_told_so()
    {
        if (OperatingSystem.IsWindows()) return;     // Only an administrator may make a link there.
        Start();
        var other = Directory.CreateDirectory(Path.Combine(_folder, "other")).FullName;
        File.CreateSymbolicLink(Path.Combine(other, "preferences.db"), StorePath);

        Assert.Equal("Boot/InUse", Assert.Throws<SaveException>(() => PreferenceStore.Claim(other)).Term);
    }

    /// <summary>As a single start by an administrator leaves it to the player.</summary>
    [Fact]
    public void A_claim_works_also_with_a_file_that_may_only_be_read()
    {
        if (OperatingSystem.IsWindows()) return;
        var file = Path.Combine(_folder, "preferences.lock");
        File.WriteAllText(file, "");
        File.SetUnixFileMode(file, UnixFileMode.UserRead);

        using var first = PreferenceStore.Claim(_folder);     // An administrator's would work in any case.

        Assert.Equal("Boot/InUse", Assert.Throws<SaveException>(Start).Term);
    }

    [Theory, InlineData("taken"), InlineData("taken/by/a file")]
    public void A_file_in_the_folders_place_is_named(string folder)
    {
        var file = Path.Combine(_folder, "taken");
        File.WriteAllText(file, "");

        var refusal = Assert.Throws<SaveException>(() => PreferenceStore.Claim(Path.Combine(_folder, folder)));

        Assert.Equal(("Boot/FileInTheWay", file), (refusal.Term, refusal.Folder));
    }

    [Fact]
    public void A_folder_whose_disk_is_away_is_no_file_in_the_way()
    {
        if (OperatingSystem.IsWindows()) return;     // Only an administrator may make a link there.
        var folder = Path.Combine(_folder, "link");
        Directory.CreateSymbolicLink(folder, Path.Combine(_folder, "away"));

        Assert.Equal("Boot/CantSave", Assert.Throws<SaveException>(() => PreferenceStore.Claim(folder)).Term);
    }

    [Fact]
    public void A_start_waits_a_moment_for_the_game_that_is_just_ending()
    {
        var ending = PreferenceStore.Claim(_folder);
        using var end = new Timer(_ => ending.Dispose(), null, TimeSpan.FromSeconds(0.3), Timeout.InfiniteTimeSpan);

        Start();
    }

    [Theory]
    [InlineData("BEGIN EXCLUSIVE", "is locked", "Boot/Locked")]
    [InlineData("PRAGMA user_version = 99", "newer version", "Boot/NewerSave")]
    public void A_store_that_cannot_be_used_is_explained_and_left_alone(string sql, string sentence, string term)
    {
        Start().Dispose();
        using var other = Meddle(sql);

        var refusal = Assert.Throws<SaveException>(Start);

        Assert.Equal(term, refusal.Term);
        Assert.Contains(sentence, refusal.Message);
        Assert.Contains(StorePath, refusal.Message);
        Assert.Empty(Directory.GetFiles(_folder, "*damaged*"));
    }

    [Fact]
    public void A_store_that_was_read_only_opens_again_in_spite_of_the_index_that_was_left_so()
    {
        if (OperatingSystem.IsWindows()) return;
        Start().Dispose();
        var index = StorePath + "-shm";
        File.WriteAllBytes(index, new byte[32 << 10]);
        File.SetUnixFileMode(index, UnixFileMode.UserRead);

        Start();

        // An administrator's game would open in any case.
        Assert.True(File.GetUnixFileMode(index).HasFlag(UnixFileMode.UserWrite));
    }

    [Fact]
    public void A_game_that_ends_while_the_store_is_locked_waits_for_it()
    {
        var loop = Start();
        var other = Meddle("BEGIN EXCLUSIVE");
        using var unlock = new Timer(_ => other.Dispose(), null, 300, Timeout.Infinite);
        Preferences.SetInt("money", 7);

        loop.Dispose();

        Start();
        Assert.Equal(7, Preferences.GetInt("money"));
    }

    [Fact]
    public void Changes_made_while_another_program_locks_the_store_are_saved_afterwards()
    {
        var loop = Start();
        using (Meddle("BEGIN EXCLUSIVE"))
        {
            Preferences.SetInt("money", 7);
            loop.Frame(0.02);
            loop.Frame(0.02);
        }
        loop.Frame(0.02);
        Assert.Contains("is locked", Assert.Single(Log.Journal!.Errors));

        Start();
        Assert.Equal(7, Preferences.GetInt("money"));
    }

    GameLoop Start() => _loop = new(new() { DataFolder = _folder });

    SqliteConnection Meddle(string sql)
    {
        var connection = new SqliteConnection($"Data Source={StorePath};Pooling=False");
        connection.Open();
        using var command = new SqliteCommand(sql, connection);
        command.ExecuteNonQuery();
        return connection;
    }
}
