/*
 * Checks how the build settings are read from setting.xml inside the package file.
 * CreateHostWithSettings packs a given XML text into a bundle and marks the settings as not
 * loaded, so that the next Load really reads it. XmlSetting is a singleton shared with other
 * tests, which is why Dispose puts back the values they depend on.
 */
using FleetEngine;

namespace FleetClient.Tests.Boot;

public sealed class BuildSettingTests : IDisposable
{
    /// <summary>
    /// Mixes upper and lower case, padded values, a comment node and empty elements, all of which
    /// the reader must accept.
    /// </summary>
    private const string ValidSettings = """
        <Root><!-- a note --><Setting>
          <IsDistribution>False</IsDistribution><HotUpdate> true </HotUpdate><Encrypt>FALSE</Encrypt>
          <EncryptLuaFile>True</EncryptLuaFile><IsDebug>True</IsDebug><UseHttps>False</UseHttps>
          <Channel>-3</Channel><Language>2</Language><Version></Version><Env></Env>
        </Setting></Root>
        """;

    /// <summary>Resets the settings; otherwise later tests would expect encrypted scripts and English sounds.</summary>
    public void Dispose() =>
        (XmlSetting.Instance.haveInit, XmlSetting.Instance.encryptLuaFile, XmlSetting.Instance.language) = (false, false, 0);

    [Fact]
    public void BuildSettingsAreReadOnce()
    {
        using var shell = CreateHostWithSettings(ValidSettings);
        // Clearing haveInit doesn't reset the other fields, so a value from an earlier test is
        // overwritten here. An empty Env must leave AppEnv at 0.
        XmlSetting.Instance.AppEnv = 0;
        XmlSetting.Instance.Load();
        var settings = XmlSetting.Instance;
        Assert.True(settings is { hotUpdate: true, encryptLuaFile: true, encrypt: false, isLog: true });
        Assert.Equal((-3, 2, ""), (settings.channel, settings.language, settings.version));
        Assert.Equal("0", settings.AppEnv.ToString());
        // A second Load must keep this 5; reading the file again would bring back -3.
        settings.channel = 5;
        settings.Load();
        Assert.Equal(5, settings.Channel);
    }

    [Theory]
    [InlineData("<HotUpdate> true </HotUpdate>", "<HotUpdate>1</HotUpdate>")]
    [InlineData("<HotUpdate> true </HotUpdate>", "")]
    [InlineData("<Channel>-3</Channel>", "<Channel></Channel>")]
    [InlineData("<Env></Env>", "<Env>Test</Env>")]
    [InlineData("<Env></Env>", "")]
    [InlineData("</Root>", "")]
    public void InvalidBuildSettingsAreRejected(string validText, string invalidText)
    {
        // Replace changes nothing if the text isn't found, so the first argument of each case must
        // match ValidSettings exactly, spaces included.
        using var shell = CreateHostWithSettings(ValidSettings.Replace(validText, invalidText));
        Assert.Throws<InvalidDataException>(XmlSetting.Instance.Load);
        // After a failure the settings still count as not loaded, so a later Load isn't skipped.
        Assert.False(XmlSetting.Instance.haveInit);
    }

    private static TestHost CreateHostWithSettings(string settings) => TestHost.Create(folders =>
    {
        XmlSetting.Instance.haveInit = false;
        var bundleWriter = new BundleWriter();
        bundleWriter.Add("setting.xml", ClientServicesFixture.Text(settings));
        Directory.CreateDirectory(folders.Package);
        File.WriteAllBytes(Path.Combine(folders.Package, ApplicationAssets.PackageFile), bundleWriter.ToArray());
        return new EngineServices { Folders = folders };
    });
}
