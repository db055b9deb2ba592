using FleetClient.Tests.Framework;
using Orv;
using Orv.Config;

namespace FleetClient.Tests;

public sealed class LanguageTests : System.IDisposable, IConfigFiles
{
    private readonly TestFramework framework = new(typeof(LanguageTests));
    private readonly LanguageManager texts = LanguageManager.Instance;
    private readonly List<string> asked = [];

    public LanguageTests()
    {
        ConfigComponentSystem.Files = this;
        TextCategory.Instance = null;
        UIComTextCategory.Instance = null;
        texts.Destroy();
    }

    public void Dispose()
    {
        texts.Destroy();
        TextCategory.Instance = null;
        ConfigComponentSystem.Files = null;
        framework.Dispose();
    }

    [Fact]
    public void GetTextFormatsValuesAndLoadsItsTableOnce()
    {
        Assert.Equal("", texts.GetText(7));
        framework.Scene.AddComponent<ConfigComponent>();
        Assert.Equal("还剩 {0} 次", texts.GetText(7));
        Assert.Equal("还剩 3 次", texts.GetText(7, 3));
        Assert.Equal("", texts.GetText(8, 3));
        Assert.Single(asked);

        Assert.False(texts.GetUIComText(1, out var content));
        Assert.False(texts.GetUIComText(1, out _));
        Assert.Equal("", content);
        Assert.Equal(2, asked.Count);
        framework.ExpectError("There is no table file");

        texts.Destroy();
        texts.GetText(7);
        Assert.Equal(3, asked.Count);
    }

    byte[]? IConfigFiles.Load(string path)
    {
        asked.Add(path);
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
