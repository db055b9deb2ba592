using System.Globalization;
using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// The game plays itself, as a new player would, and saves a picture at each station. It quits at the end, or where it
/// gets stuck.
/// </summary>
internal sealed class AutoPlaythrough
{
    private readonly string folder;
    private readonly Visitor visitor = new();
    private string? picture;

    /// <summary>Makes the folder ready: pictures and player of an earlier tour go.</summary>
    /// <exception cref="UsageException">The folder holds files, and none of them are from a tour.</exception>
    public AutoPlaythrough(string folder)
    {
        this.folder = Path.GetFullPath(folder);
        if (Directory.Exists(folder) && Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Any()
            && !File.Exists(Path.Combine(PlayerFolder, "data", "log.txt")))
        {
            throw new UsageException($"{folder} holds other files. A tour needs a new folder, or that of an earlier one.");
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

    /// <summary>The tour's player is nobody who has played before.</summary>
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
                    throw new StuckException($"the English game shows \"{text}\"");
                }
            }
            catch (Exception failure)
            {
                var reason = failure is StuckException ? failure.Message : $"{failure}";
                Console.Error.WriteLine($"The tour is stuck on its way to station {name}: {reason}");
                await Photograph($"{name}-stuck");
                App.Quit();
                return;
            }

            await Photograph(name);
        }

        Console.WriteLine($"The tour has seen {number} stations in {Clock.RealNow:0} s. Their pictures are in {folder}");
        HasSucceeded = true;
        App.Quit();
    }

    private async Task Photograph(string name)
    {
        picture = Path.Combine(folder, $"{name}.png");
        await Wait.NextFrame();
    }

    /// <summary>The picture is whole at the end of a frame, before it is shown.</summary>
    private void SavePicture()
    {
        if (picture is not null)
        {
            Graphics.ReadScreen().Save(picture);
            picture = null;
        }
    }
}
