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
        store.SetString("text", "舰队 \"1\"");
        store.Save();

        var again = new PreferenceStore(path);
        Assert.Equal((-5, 3f, "舰队 \"1\""), (again.GetInt("int"), again.GetFloat("float"), again.GetString("text")));
        Assert.Equal((7, 8f, "x"), (again.GetInt("float", 7), again.GetFloat("none", 8f), again.GetString("int", "x")));
        Assert.False(File.Exists(path + ".new"));
    }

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
        var aside = Assert.Single(Directory.GetFiles(host.Folders.Persistent, "*.broken-*"));
        Assert.Equal(content, File.ReadAllText(aside));
        host.ExpectError("The preferences are corrupt");
    }
}
