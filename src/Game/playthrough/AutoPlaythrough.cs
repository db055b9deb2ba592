using System.Globalization;
using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// Plays the game automatically like a new player and saves a screenshot at each step. Quits at the end or when a step
/// fails.
/// </summary>
internal sealed class AutoPlaythrough
{
    private readonly string screenshotFolder;
    private readonly Visitor visitor = new();
    private string? screenshotPath;

    /// <summary>Prepares the folder: deletes the screenshots and player data of an earlier playthrough.</summary>
    /// <exception cref="UsageException">The folder contains files that aren't from a playthrough.</exception>
    public AutoPlaythrough(string screenshotFolder)
    {
        this.screenshotFolder = Path.GetFullPath(screenshotFolder);
        if (Directory.Exists(screenshotFolder)
            && Directory.EnumerateFiles(screenshotFolder, "*", SearchOption.AllDirectories).Any()
            && !File.Exists(Path.Combine(PlayerFolder, "data", "log.txt")))
        {
            throw new UsageException(
                $"--tour {screenshotFolder}: the folder contains other files. Use a new folder or that of an earlier "
                    + "playthrough.");
        }

        Directory.CreateDirectory(screenshotFolder);
        foreach (var file in Directory.EnumerateFiles(this.screenshotFolder, "??-*.png"))
        {
            File.Delete(file);
        }

        if (Directory.Exists(PlayerFolder))
        {
            Directory.Delete(PlayerFolder, recursive: true);
        }
    }

    public bool HasSucceeded { get; private set; }

    private string PlayerFolder => Path.Combine(screenshotFolder, "player");

    /// <summary>Returns the folders for a new player.</summary>
    public Folders GetFolders(Folders defaultFolders) =>
        Folders.CreateSubfolders(PlayerFolder) with { Package = defaultFolders.Package };

    public EngineServices ReplaceInput(EngineServices services) => services with { Input = visitor.Input };

    public void Begin(EngineHost engine)
    {
        engine.AddSystem(FramePhase.EndOfFrame, SaveScreenshot);
        _ = PlayAllSteps();
    }

    private async Task PlayAllSteps()
    {
        var stepNumber = 0;
        foreach (var playthroughStep in PlaythroughStepList.Steps)
        {
            stepNumber++;
            var stepName = string.Create(CultureInfo.InvariantCulture, $"{stepNumber:00}-{playthroughStep.Name}");
            try
            {
                foreach (var action in playthroughStep.Actions)
                {
                    await action(visitor);
                }

                if (ScreenQuery.FindChinese() is { } chineseText)
                {
                    throw new StuckException($"Chinese text in the English game: \"{chineseText}\"");
                }
            }
            catch (Exception failure)
            {
                var reason = failure is StuckException ? failure.Message : $"{failure}";
                Console.Error.WriteLine($"The playthrough can't reach station {stepName}: {reason}");
                await TakeScreenshot($"{stepName}-stuck");
                App.Quit();
                return;
            }

            await TakeScreenshot(stepName);
        }

        Console.WriteLine(
            $"The playthrough visited {stepNumber} stations in {Clock.RealNow:0} s. Screenshots: {screenshotFolder}");
        HasSucceeded = true;
        App.Quit();
    }

    private async Task TakeScreenshot(string name)
    {
        screenshotPath = Path.Combine(screenshotFolder, $"{name}.png");
        await Wait.NextFrame();
    }

    /// <summary>Saves the screenshot at the end of the frame, when the image is complete but not yet shown.</summary>
    private void SaveScreenshot()
    {
        if (screenshotPath is not null)
        {
            Graphics.ReadScreen().Save(screenshotPath);
            screenshotPath = null;
        }
    }
}
