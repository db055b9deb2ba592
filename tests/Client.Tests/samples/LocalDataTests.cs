/*
 * Checks that key=value settings can be read and changed without damaging the rest of their file.
 * Tests write the file directly, work through LocalData and compare the lines on disk.
 */
namespace FleetClient.Tests.Samples;

/// <summary>Developer settings in a text file.</summary>
public sealed class LocalDataTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly LocalData settings;

    public LocalDataTests() => settings = new LocalData(host.Folders.Persistent);

    private string FilePath => Path.Combine(host.Folders.Persistent, "Assets", "Resources", "localData.kv");

    public void Dispose() => host.Dispose();

    [Fact]
    public void ChangedSettingKeepsAllOtherLines()
    {
        Write("# servers", "", "kcp=1", "kcp=2", "url=a=b");
        settings.Load();
        // Loading again must replace the lines in memory, or the saved file would contain them
        // twice.
        settings.Load();
        // The first of two equal keys counts, and a value ends at a second equals sign, so "a=b"
        // reads as "a".
        Assert.Equal(("1", "a"), (settings.getString("kcp"), settings.getString("url")));

        settings.setLine("kcp", "3", save: true);
        settings.setLine("on", "TRUE", save: true);
        Assert.Equal(["# servers", "", "kcp=3", "kcp=2", "url=a=b", "on=TRUE"], File.ReadAllLines(FilePath));
        Assert.Equal(
            (3, true, 0, false), (settings.getInt("kcp"), settings.getBool("on"), settings.getInt("x"), settings.getBool("x")));
        Assert.Equal("kcp=2", settings.getLine(4)!.text);
    }

    /// <summary>
    /// Stored as they are, these would read back as a shortened value, an extra line, another key,
    /// a comment or no key.
    /// </summary>
    [Theory]
    [InlineData("key", "a=b")]
    [InlineData("key", "a\nb=c")]
    [InlineData("a=b", "c")]
    [InlineData("# key", "c")]
    [InlineData("", "c")]
    public void SettingWithInvalidCharactersIsRejected(string key, string value)
    {
        Assert.Null(settings.setLine(key, value, save: true));
        host.ExpectError("can't store the value of");
        Assert.False(File.Exists(FilePath));
    }

    [Fact]
    public void UnreadableSettingsFileIsNotOverwritten()
    {
        Write("kcp=1", "x=2");
        using (File.Open(FilePath, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            settings.Load();
        }

        host.ExpectError("can't be read");
        // The lock is released by now, so writing would succeed. The failed load is what must
        // prevent the save, because the existing lines were never read.
        settings.setLine("new", "1", save: true);
        host.ExpectError("not saved");
        Assert.Equal(2, File.ReadAllLines(FilePath).Length);
    }

    private void Write(params string[] lines)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(FilePath)!);
        File.WriteAllLines(FilePath, lines);
    }
}
