using Hairpin.Service;

// Answers on port 5080. With a data folder it writes the settings into it that send the game's questions here.
using var service = new LocalService(port: 5080);
if (args is [var folder, ..])
{
    Directory.CreateDirectory(folder);
    File.WriteAllText(Path.Combine(folder, "VelloranConfigurations.json"), Settings.PointingAt(service.Address));
    Console.WriteLine($"Now start the game: dotnet run --project src/Desktop -- --dev --data {folder}");
}
if (args is [_, var mood]) service.Mood = Enum.Parse<Mood>(mood, ignoreCase: true);
Console.WriteLine($"{service.Mood} at {service.Address} until Ctrl+C. The answers lie in {LocalService.AnswerFolder}.");
service.Asked += request => Console.WriteLine($"{DateTime.Now:HH:mm:ss} {request.Method} {request.Path}{request.Query} {request.Body}");
service.WaitForEnd();
