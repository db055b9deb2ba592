/*
 * Checks that the player's language decides which content is loaded and which half of a bilingual
 * text is shown. SetLanguage stores the language and applies it; the content test does this before
 * installing and initialising content. The language is static state, so Dispose returns it to
 * Chinese for later tests.
 */
using FleetEngine;
using vorpack;
using Asset = vorpack.Asset;

namespace FleetClient.Tests;

/// <summary>Language of content and texts.</summary>
public sealed class PlayerLanguageTests : IDisposable
{
    private const string Text = "Assets/Res/Data/Text.txt";
    private const string Other = "Assets/Res/Data/Other.txt";

    private readonly ContentFixture content = new();

    public void Dispose()
    {
        SetLanguage(PlayerLanguage.Chinese);
        content.Dispose();
    }

    [Theory]
    [InlineData(PlayerLanguage.English, "hello")]
    [InlineData(PlayerLanguage.Chinese, "你好")]
    public void LanguageContentOverridesTheDefault(int language, string expectedText)
    {
        (string, string)[] assets = [(Text, "你好"), (Other, "42"), ("en/" + Text, "hello")];
        SetLanguage(language);
        // The same assets are installed locally and built for the server, so the update below runs
        // against matching content.
        content.InstallContent(assets);
        content.Serve(Path.Combine(content.Build(assets), "server"));
        content.Initialize();
        // Text has an English variant under \"en/\" and is replaced by it; Other has none and
        // falls back to the default content.
        Assert.Equal((expectedText, "42"), (ReadText(Text), ReadText(Other)));

        // An update must not add content of other languages.
        content.Run(content.Run(Versions.CheckUpdateAsync()).DownloadAsync());
        Assert.Equal((expectedText, "42"), (ReadText(Text), ReadText(Other)));
        // English uses the default manifest and its own, Chinese only the default one.
        Assert.Equal(language == PlayerLanguage.English ? 2 : 1, Versions.Manifests.Count);

        static string ReadText(string path) => ((TextAsset)Asset.Load(path, typeof(TextAsset))!.asset!).Text;
    }

    [Fact]
    public void LabelShowsBilingualTextsInThePlayersLanguage()
    {
        var label = new SceneObject("label").AddComponent<TextCus>();
        // Holds both languages, so it can be built before a language is chosen.
        var bilingualName = PlayerLanguage.CombineLanguages("指挥官7", "Commander 7");
        SetLanguage(PlayerLanguage.English);
        // Two bilingual parts with plain text between them: each is resolved separately and the
        // rest is kept.
        label.Text = $"{bilingualName}: {PlayerLanguage.CombineLanguages("好", "fine")}";
        Assert.Equal("Commander 7: fine", label.Text);

        SetLanguage(PlayerLanguage.Chinese);
        // Write must resolve the text as the Text setter does, now with the newly chosen language.
        label.Write($"{bilingualName} 1");
        Assert.Equal("指挥官7 1", label.Text);
    }

    private static void SetLanguage(int language)
    {
        XmlSetting.Instance.Language = language;
        PlayerLanguage.Apply();
    }
}
