using FleetEngine;
using Orv;

namespace FleetClient.Inspect.Line;

public sealed class FetchFileCommand : ICommand
{
    private WebRequestRenewalAsync? download;
    private string? errorMessage;
    private bool isDone;

    public string Name => "fetch";

    public string Arguments => "URL [FILE]";

    public string Summary => "Prints the reply of a URL, or downloads it to a file in parts. Resumes an interrupted download.";

    public void Run(string[] arguments, TextWriter output)
    {
        if (arguments is not ([_] or [_, _]) || !Uri.TryCreate(arguments[0], UriKind.Absolute, out _))
        {
            throw new UsageException(
                "Give an address such as http://127.0.0.1:8000/file, and maybe the name of a file to keep it in.");
        }

        // Preferences store unfinished downloads, so a later start can resume them. Log output is off, because errors are
        // printed in one line.
        EngineLog.WritesToConsole = false;
        using var engine = new EngineHost(new EngineServices
        {
            Folders = Folders.CreateForProduct("FleetClient.Inspect", Folders.FindPackage()), FirstScene = null,
        });
        Game.EventSystem.Add(typeof(Game).Assembly);
        engine.AddSystem(FramePhase.Update, Game.Update);
        Fetch(arguments[0], arguments.ElementAtOrDefault(1), output).Coroutine();
        for (var frame = 1; !isDone; frame++)
        {
            engine.RunRealTime(0.01);
            if (frame % 100 == 0 && download is not null)
            {
                output.WriteLine($"{download.Progress:P0}");
            }
        }

        Game.Close();
        if (errorMessage is not null)
        {
            throw new UsageException(errorMessage);
        }
    }

    private async OrvTask Fetch(string url, string? file, TextWriter output)
    {
        try
        {
            if (file is null)
            {
                var request = Game.Scene.AddChild<WebRequestAsync>();
                await request.DownloadAsync(url);
                output.WriteLine(request.Request!.Text);
            }
            else
            {
                download = Game.Scene.AddChild<WebRequestRenewalAsync>();
                await download.DownloadAsync(url, file);
                output.WriteLine($"{file} is complete: {new FileInfo(file).Length} bytes");
            }
        }
        catch (Exception error)
        {
            errorMessage = error.Message;
        }

        isDone = true;
    }
}
