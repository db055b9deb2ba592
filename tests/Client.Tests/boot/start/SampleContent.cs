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
        var folders = new ContentFolders(
            Path.Combine(Repository.Root, "content"), Path.Combine(Repository.Root, "out", "test-content"));
        var output = new StringWriter();
        Assert.True(new Builder(folders, output, samplesOnly: true).Run(ContentSteps.All), output.ToString());
        return folders.Assets;
    }
}
