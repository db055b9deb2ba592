using FleetClient.ContentBuilder;

namespace FleetClient.Tests.Boot;

/// <summary>
/// The sample game as players get it, with short sounds and small paintings. It stays in out/, so only changes to the
/// content take time.
/// </summary>
internal static class SampleContent
{
    private static readonly Lazy<string> Built = new(Build);

    /// <summary>Holds every asset under its path, for players of Chinese.</summary>
    public static string Assets => Built.Value;

    /// <summary>What ships with the application.</summary>
    public static string Package => Path.Combine(Built.Value, "app");

    /// <summary>What the content server offers.</summary>
    public static string Server => Path.Combine(Built.Value, "server");

    private static string Build()
    {
        using var turn = WaitForTurn();
        var folders = new ContentFolders(
            Path.Combine(Repository.Root, "content"), Path.Combine(Repository.Root, "out", "test-content"));
        var output = new StringWriter();
        Assert.True(new Builder(folders, output, samplesOnly: true).Run(ContentSteps.All), output.ToString());
        return folders.Assets;
    }

    /// <summary>Several programs with tests may run at once, and one of them builds for all.</summary>
    private static FileStream WaitForTurn()
    {
        var file = Path.Combine(Directory.CreateDirectory(Path.Combine(Repository.Root, "out")).FullName, "test-content.lock");
        FileStream? turn = null;
        SpinWait.SpinUntil(
            () =>
            {
                try
                {
                    turn = new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
                }
                catch (IOException)
                {
                    Thread.Sleep(100);
                }

                return turn is not null;
            },
            TimeSpan.FromMinutes(5));
        return turn ?? throw new TimeoutException($"Somebody keeps {file}.");
    }
}
