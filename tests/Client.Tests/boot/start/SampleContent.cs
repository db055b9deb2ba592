using FleetClient.ContentBuilder;

namespace FleetClient.Tests.Boot;

/// <summary>
/// The built content of the sample game, with short sounds and small images. It is cached in out/, so only changed content is
/// rebuilt.
/// </summary>
internal static class SampleContent
{
    private static readonly Lazy<string> builtAssets = new(BuildContent);

    /// <summary>Folder with every asset under its path, in Chinese.</summary>
    public static string Assets => builtAssets.Value;

    /// <summary>Content shipped with the application.</summary>
    public static string Package => Path.Combine(builtAssets.Value, "app");

    /// <summary>Content offered by the content server.</summary>
    public static string Server => Path.Combine(builtAssets.Value, "server");

    private static string BuildContent()
    {
        TestTimeLimitAttribute.Stop(); // see AcquireLock
        using var buildLock = AcquireLock();
        var folders = new ContentFolders(
            Path.Combine(Repository.Root, "content"), Path.Combine(Repository.Root, "out", "test-content"));
        var output = new StringWriter();
        Assert.True(new BuildRunner(folders, output, samplesOnly: true).Run(BuildSteps.All), output.ToString());
        TestTimeLimitAttribute.Restart();
        return folders.Assets;
    }

    /// <summary>
    /// Waits for the lock file, because several test processes may run at once. On a busy machine the first one needs several
    /// minutes to build everything.
    /// </summary>
    private static FileStream AcquireLock()
    {
        var file = Path.Combine(Directory.CreateDirectory(Path.Combine(Repository.Root, "out")).FullName, "test-content.lock");
        FileStream? lockFile = null;
        SpinWait.SpinUntil(
            () =>
            {
                try
                {
                    lockFile = new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
                }
                catch (IOException)
                {
                    Thread.Sleep(100);
                }

                return lockFile is not null;
            },
            TimeSpan.FromMinutes(20));
        return lockFile ?? throw new TimeoutException($"Somebody keeps {file}.");
    }
}
