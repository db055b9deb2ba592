using System.Globalization;
using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// Plays the game automatically like a new player and saves a screenshot at each step. Quits at the end or when a step
/// fails.
/// </summary>
internal sealed class AutoPlaythrough
{
    private readonly string folder;
    private readonly Visitor visitor = new();
    private string? picture;

    /// <summary>Prepares the folder: deletes the screenshots and player data of an earlier playthrough.</summary>
    /// <exception cref="UsageException">The folder contains files that aren't from a playthrough.</exception>
    public AutoPlaythrough(string folder)
    {
        this.folder = Path.GetFullPath(folder);
        if (Directory.Exists(folder) && Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Any()
            && !File.Exists(Path.Combine(PlayerFolder, "data", "log.txt")))
        {
            throw new UsageException(
                $"--tour {folder}: the folder contains other files. Use a new folder or that of an earlier playthrough.");
        }

        Directory.CreateDirectory(folder);
        foreach (var old in Directory.EnumerateFiles(this.folder, "??-*.png"))
        {
            File.Delete(old);
        }

        if (Directory.Exists(PlayerFolder))
        {
            Directory.Delete(PlayerFolder, recursive: true);
        }
    }

    public bool HasSucceeded { get; private set; }

    private string PlayerFolder => Path.Combine(folder, "player");

    /// <summary>Returns the folders for a new player.</summary>
    public Folders GiveFolders(Folders usual) =>
        Folders.Below(PlayerFolder) with { Package = usual.Package };

    public EngineServices GiveHands(EngineServices services) => services with { Input = visitor.Input };

    public void Begin(EngineHost engine)
    {
        engine.AddSystem(FramePhase.EndOfFrame, SavePicture);
        _ = Travel();
    }

    private async Task Travel()
    {
        var number = 0;
        foreach (var station in PlaythroughRoute.Stations)
        {
            number++;
            var name = string.Create(CultureInfo.InvariantCulture, $"{number:00}-{station.Name}");
            try
            {
                foreach (var step in station.Steps)
                {
                    await step(visitor);
                }

                if (ScreenQuery.FindChinese() is { } text)
                {
                    throw new StuckException($"Chinese text in the English game: \"{text}\"");
                }
            }
            catch (Exception failure)
            {
                var reason = failure is StuckException ? failure.Message : $"{failure}";
                Console.Error.WriteLine($"The playthrough can't reach station {name}: {reason}");
                await Photograph($"{name}-stuck");
                App.Quit();
                return;
            }

            await Photograph(name);
        }

        Console.WriteLine($"The playthrough visited {number} stations in {Clock.RealNow:0} s. Screenshots: {folder}");
        HasSucceeded = true;
        App.Quit();
    }

    private async Task Photograph(string name)
    {
        picture = Path.Combine(folder, $"{name}.png");
        await Wait.NextFrame();
    }

    /// <summary>Saves the screenshot at the end of the frame, when the image is complete but not yet shown.</summary>
    private void SavePicture()
    {
        if (picture is not null)
        {
            Graphics.ReadScreen().Save(picture);
            picture = null;
        }
    }
}
