/*
 * Checks that preferences survive saving and reopening with their types, and that an unreadable
 * file is set aside instead of being lost. Each test works in the persistent folder of its own
 * host.
 */
namespace FleetEngine.Tests;

public sealed class PreferenceTests
{
    [Fact]
    public void PreferencesKeepTheirTypesInTheFile()
    {
        using var host = TestHost.Create();
        var path = Path.Combine(host.Folders.Persistent, "some.json");
        var store = new PreferenceStore(path);
        store.SetInt("int", -5);
        store.SetFloat("float", 3f);
        store.SetFloat("small", 1e-6f);
        store.SetString("text", "舰队 \"1\"");
        store.Save();

        var reopenedStore = new PreferenceStore(path);
        Assert.Equal(
            (-5, 3f, 1e-6f, "舰队 \"1\""),
            (reopenedStore.GetInt("int"), reopenedStore.GetFloat("float"), reopenedStore.GetFloat("small"),
                reopenedStore.GetString("text")));
        // Values are not converted: a number saved as a float is no int, even when whole like 3,
        // so the caller's default comes back.
        Assert.Equal(
            (7, 8f, "x"),
            (reopenedStore.GetInt("float", 7), reopenedStore.GetFloat("none", 8f), reopenedStore.GetString("int", "x")));
        Assert.False(File.Exists(path + ".new"));
    }

    /// <summary>
    /// The cases are cut-off JSON, a root that isn't an object, and a number too large for an int.
    /// The last is well-formed, yet the file is rejected and its key is missing too.
    /// </summary>
    [Theory]
    [InlineData("{\"a\": 1")]
    [InlineData("[1]")]
    [InlineData("{\"a\": 99999999999}")]
    public void DamagedPreferencesAreBackedUpAndReported(string content)
    {
        using var host = TestHost.Create();
        var path = Path.Combine(host.Folders.Persistent, "some.json");
        File.WriteAllText(path, content);
        var store = new PreferenceStore(path);
        Assert.False(store.HasKey("a"));
        var brokenCopy = Assert.Single(Directory.GetFiles(host.Folders.Persistent, "*.broken-*"));
        Assert.Equal(content, File.ReadAllText(brokenCopy));
        host.ExpectError("The preferences are corrupt");
    }
}
