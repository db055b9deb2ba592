namespace FleetEngine.Tests;

public sealed class FolderWatcherTests
{
    [Fact]
    public void WatcherReportsFilesOfSubfoldersOnTheMainThread()
    {
        using var host = TestHost.Create();
        var inner = Directory.CreateDirectory(Path.Combine(host.Folders.Cache, "scripts", "ui"));
        var wanted = Path.Combine(inner.FullName, "panel.lua.txt");
        var told = new List<(string Path, int Thread)>();
        using var watcher = new FolderWatcher(
            host.Folders.Cache, "*.lua.txt", path => told.Add((path, Environment.CurrentManagedThreadId)));

        File.WriteAllText(Path.Combine(inner.FullName, "notes.txt"), "");
        File.WriteAllText(wanted, "return 1");

        // Normally reported within milliseconds. The timeout only ends a failed test.
        SpinWait.SpinUntil(() =>
        {
            host.RunFrames();
            return told.Count > 0;
        }, TimeSpan.FromSeconds(20));
        Assert.NotEmpty(told);
        Assert.All(told, change => Assert.Equal((wanted, Environment.CurrentManagedThreadId), change));
    }
}
