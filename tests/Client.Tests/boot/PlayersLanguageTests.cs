/*
 * Covers language selection for packaged content and for labels. Choose sets the language and
 * applies it, and content is shipped, served and initialised only afterwards, so that loading sees
 * the chosen language. ContentFixture runs the asynchronous update steps. Since the language
 * outlives a test, Dispose switches back to Chinese before it releases the content.
 */
using FleetEngine;
using vorpack;
using Asset = vorpack.Asset;

namespace FleetClient.Tests;

/// <summary>Language of content and texts.</summary>
public sealed class PlayersLanguageTests : IDisposable
{
    private const string Text = "Assets/Res/Data/Text.txt";
    private const string Other = "Assets/Res/Data/Other.txt";

    private readonly ContentFixture content = new();

    public void Dispose()
    {
        Choose(PlayerLanguage.Chinese);
        content.Dispose();
    }

    [Theory]
    [InlineData(PlayerLanguage.English, "hello")]
    [InlineData(PlayerLanguage.Chinese, "你好")]
    public void LanguageContentOverridesTheDefault(int language, string expected)
    {
        (string, string)[] assets = [(Text, "你好"), (Other, "42"), ("en/" + Text, "hello")];
        Choose(language);
        // Shipped and served content come from one asset list, so the expected texts are the same
        // before and after the update.
        content.Ship(assets);
        content.Serve(Path.Combine(content.Build(assets), "server"));
        content.Initialize();
        // Assets are requested by their plain path, without \"en/\". English gets \"hello\" for
        // Text, but 42 for Other, which exists only in the default content.
        Assert.Equal((expected, "42"), (Read(Text), Read(Other)));

        // An update must not add content of other languages.
        content.Run(content.Run(Versions.CheckUpdateAsync()).DownloadAsync());
        Assert.Equal((expected, "42"), (Read(Text), Read(Other)));
        // A second manifest is present for English only; a Chinese player must not get it through
        // the update.
        Assert.Equal(language == PlayerLanguage.English ? 2 : 1, Versions.Manifests.Count);

        static string Read(string path) => ((TextAsset)Asset.Load(path, typeof(TextAsset))!.asset!).Text;
    }

    [Fact]
    public void LabelShowsBilingualTextsInThePlayersLanguage()
    {
        var label = new SceneObject("label").AddComponent<TextCus>();
        // The combined name carries both variants and is reused below after the language changes.
        var name = PlayerLanguage.CombineLanguages("指挥官7", "Commander 7");
        Choose(PlayerLanguage.English);
        label.Text = $"{name}: {PlayerLanguage.CombineLanguages("好", "fine")}";
        // Both bilingual parts are reduced to English, while the colon and space between them
        // stay.
        Assert.Equal("Commander 7: fine", label.Text);

        Choose(PlayerLanguage.Chinese);
        // The plain \" 1\" after the name must survive, although the name itself ends in a digit.
        label.Write($"{name} 1");
        Assert.Equal("指挥官7 1", label.Text);
    }

    private static void Choose(int language)
    {
        XmlSetting.Instance.Language = language;
        PlayerLanguage.Apply();
    }
}
