// Plays scenes of the real game in virtual time, and writes into a folder for each what it sounds like. ../listen.py measures them.
if (args is not [var root, .. var names])
{
    Console.Error.WriteLine($"Recorder takes a folder and the names of scenes: {string.Join(", ", Scenes.All.Keys.Concat(Hour.All.Keys))}, carN or mountainN.");
    return 1;
}
foreach (var name in names.Length > 0 ? names : [.. Scenes.All.Keys, .. Hour.All.Keys])
{
    Console.WriteLine(name);
    Scenes.Named(name)(Path.Combine(root, name));
}
return 0;
