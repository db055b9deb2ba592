/*
 * Checks that the language manager loads its text tables on demand, formats values and copes with
 * missing tables or entries. The test class is itself the source of config files and records each
 * requested path, so the number of requests shows when a table is loaded again.
 */
using FleetClient.Tests.Framework;
using Orv;
using Orv.Config;

namespace FleetClient.Tests;

public sealed class LanguageTests : System.IDisposable, IConfigFiles
{
    private readonly TestFramework framework = new(typeof(LanguageTests));
    private readonly LanguageManager languageManager = LanguageManager.Instance;
    private readonly List<string> requests = [];

    public LanguageTests()
    {
        ConfigComponentSystem.Files = this;
        // The tables are static and outlive a test, so they are cleared to make the first lookup
        // load them.
        TextCategory.Instance = null;
        UIComTextCategory.Instance = null;
        languageManager.Destroy();
    }

    public void Dispose()
    {
        languageManager.Destroy();
        TextCategory.Instance = null;
        ConfigComponentSystem.Files = null;
        framework.Dispose();
    }

    [Fact]
    public void GetTextFormatsValuesAndLoadsItsTableOnce()
    {
        // Without a ConfigComponent in the scene the lookup gives an empty text and makes no
        // request.
        Assert.Equal("", languageManager.GetText(7));
        framework.Scene.AddComponent<ConfigComponent>();
        Assert.Equal("还剩 {0} 次", languageManager.GetText(7));
        Assert.Equal("还剩 3 次", languageManager.GetText(7, 3));
        Assert.Equal("", languageManager.GetText(8, 3));
        Assert.Single(requests);

        Assert.False(languageManager.GetUIComText(1, out var content));
        // A table that has no file is asked for only once: two lookups add a single request.
        Assert.False(languageManager.GetUIComText(1, out _));
        Assert.Equal("", content);
        Assert.Equal(2, requests.Count);
        framework.ExpectError("There is no table file");

        languageManager.Destroy();
        // Destroy makes the manager forget its table, so this lookup causes the third request.
        languageManager.GetText(7);
        Assert.Equal(3, requests.Count);
    }

    byte[]? IConfigFiles.Load(string path)
    {
        requests.Add(path);
        if (!path.EndsWith("/TextCategory.bytes"))
        {
            return null;
        }

        var file = new WireWriter();
        IConfigTable table = new TextCategory();
        table.Add(new Text { textId = 7, content = "还剩 {0} 次" });
        table.WriteTo(file);
        return file.WrittenBytes.ToArray();
    }

    OrvTask<byte[]?> IConfigFiles.LoadAsync(string path) => throw new NotSupportedException();

    IEnumerable<string> IConfigFiles.List() => [];
}
