/*
 * Checks that a folder watcher reports matching files from subfolders and calls back on the thread
 * that runs the frames.
 */
namespace FleetEngine.Tests;

public sealed class FolderWatcherTests
{
    [Fact]
    public void WatcherReportsFilesOfSubfoldersOnTheMainThread()
    {
        using var host = TestHost.Create();
        var subfolder = Directory.CreateDirectory(Path.Combine(host.Folders.Cache, "scripts", "ui"));
        var changedFile = Path.Combine(subfolder.FullName, "panel.lua.txt");
        var changes = new List<(string Path, int Thread)>();
        using var watcher = new FolderWatcher(
            host.Folders.Cache, "*.lua.txt", path => changes.Add((path, Environment.CurrentManagedThreadId)));

        // Written first and outside the pattern, so it must not show up among the changes.
        File.WriteAllText(Path.Combine(subfolder.FullName, "notes.txt"), "");
        File.WriteAllText(changedFile, "return 1");

        // Normally reported within milliseconds. The timeout only ends a failed test.
        SpinWait.SpinUntil(() =>
        {
            host.RunFrames();
            return changes.Count > 0;
        }, TimeSpan.FromSeconds(20));
        Assert.NotEmpty(changes);
        // One write may be reported several times, so each report is checked instead of their
        // number.
        Assert.All(changes, change => Assert.Equal((changedFile, Environment.CurrentManagedThreadId), change));
    }
}
