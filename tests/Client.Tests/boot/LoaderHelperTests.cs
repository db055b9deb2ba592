/*
 * Checks the helpers for stored preferences and for the scene tree. The preference tests write
 * through PlayerPrefsUtil and read back either the value or the files in the host's persistent
 * folder. The account key is static state that outlives a test, so a test that relies on it must
 * set it first.
 */
using FleetEngine;

namespace FleetClient.Tests.Boot;

public sealed class LoaderHelperTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();

    public void Dispose() => host.Dispose();

    [Fact]
    public void PreferencesAreSeparatePerAccount()
    {
        PlayerPrefsUtil.SetAccountKey(""); // other tests leave the account of their last login
        PlayerPrefsUtil.SetIntBindAccount("x", 1);
        PlayerPrefsUtil.SetAccountKey("acc");
        Assert.False(PlayerPrefsUtil.HasKeyBindAccount("x"));
        PlayerPrefsUtil.SetIntBindAccount("x", 2);
        // The stored name is the account key, an underscore and the name, so the two accounts use
        // \"_x\" and \"acc_x\".
        Assert.Equal((1, 2), (PlayerPrefsUtil.GetInt("_x"), PlayerPrefsUtil.GetInt("acc_x")));
    }

    [Fact]
    public void SavedPasswordIsEncrypted()
    {
        PlayerPrefsUtil.SetString(PPDefine.PP_LastLoginPassword, "swordfish");
        Assert.Equal("swordfish", PlayerPrefsUtil.GetPassword());
        // Searches each file in the folder, so the plain password can't slip into a file other
        // than the preferences.
        Assert.All(
            Directory.GetFiles(host.Folders.Persistent),
            static file => Assert.DoesNotContain("swordfish", File.ReadAllText(file)));
        var keyFile = Path.Combine(host.Folders.Persistent, "login.key");
        if (!OperatingSystem.IsWindows())
        {
            // Only the owner may read or write the key file. Windows has no such mode bits, hence
            // the check above.
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(keyFile));
        }

        // With another key or without one, the saved password can't be read.
        File.WriteAllBytes(keyFile, new byte[32]);
        Assert.Equal("", PlayerPrefsUtil.GetPassword());
        File.Delete(keyFile);
        // A directory in place of the key file makes the key impossible to read or write. Saving
        // must then drop the entry, including the one stored earlier, and log an error that names
        // the preference but not the password.
        Directory.CreateDirectory(keyFile);
        PlayerPrefsUtil.SetString(PPDefine.PP_LastLoginPassword, "swordfish");
        Assert.False(PlayerPrefsUtil.HasKey(PPDefine.PP_LastLoginPassword));
        host.ExpectError("key(LastLoginPassword)");
        Assert.DoesNotContain(host.Lines, static line => line.Contains("swordfish"));
    }

    /// <summary>
    /// The volume is stored as text inside JSON. Empty input, a missing Bgm, a value that isn't a
    /// number and broken JSON all give 0.8.
    /// </summary>
    [Theory]
    [InlineData("", 0.8f)]
    [InlineData("""{ "Bgm": "0.35" }""", 0.35f)]
    [InlineData("""{ "Sound": "0.1" }""", 0.8f)]
    [InlineData("""{ "Bgm": "loud" }""", 0.8f)]
    [InlineData("{", 0.8f)]
    public void InvalidVolumeFallsBackToTheDefault(string settings, float expectedVolume)
    {
        PlayerPrefsUtil.SetString(PPDefine.PP_SETTING_DATA, settings);
        Assert.Equal(expectedVolume, PlayerPrefsUtil.GetBgmValue());
    }

    [Fact]
    public void TransformPathsAndChildrenAreFound()
    {
        var a = new SceneObject("A");
        var b = new SceneObject("B", a.Transform);
        var c = new SceneObject("C", b.Transform);
        Assert.Equal("A/B/C", TransformUtil.GetRootPath(c.Transform));
        // The named ancestor ends the path and is itself left out.
        Assert.Equal("B/C", TransformUtil.GetRootPath(c.Transform, "A"));
        Assert.Equal("", TransformUtil.GetRootPath(null));

        // C's own flag stays untouched; its inactive parent is enough to hide it from the plain
        // search.
        b.Active = false;
        Assert.Null(TransformUtil.FindChildTran(a.Transform, "C"));
        Assert.Same(c, TransformUtil.FindChildCustom(a, "C", includeInactive: true));
    }
}
