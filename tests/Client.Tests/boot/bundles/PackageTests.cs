/*
 * Checks that shipped bundles can be loaded from each package layout the content builder is asked
 * for here, and that a running game copes with replaced or missing content. Each test creates its
 * own fixture, since the build plan differs.
 */
using FleetEngine;
using vorpack;
using Asset = vorpack.Asset;

namespace FleetClient.Tests;

public sealed class PackageTests
{
    /// <summary>
    /// The text is inserted in front of other JSON members, so it needs its trailing comma. An
    /// empty plan uses the builder's defaults.
    /// </summary>
    [Theory]
    [InlineData("\"WithHeaders\": false,")]
    [InlineData("\"InOneFile\": false,")]
    [InlineData("")]
    public void ShippedBundlesLoadFromEveryPackageFormat(string plan)
    {
        using var content = new ContentFixture(plan);
        content.InstallContent(("Assets/Res/A/A.txt", "a"), ("Assets/Res/B/B.txt", "b"));
        content.Initialize();
        Assert.Equal("b"u8, Asset.Load("Assets/Res/B/B.txt", typeof(TextAsset))!.GetBytes()!);
    }

    [Fact]
    public void NewBuildDoesNotDisturbARunningGame()
    {
        using var content = new ContentFixture();
        content.InstallContent(("Assets/Res/A/A.txt", "a"), ("Assets/Res/B/B.txt", "b"));
        content.Initialize();
        File.Delete(PathManager.GetPlayerDataPath(Versions.EncryptionData)); // the content builder replaces it, too
        // The longer first text changes the sizes in the new build. The game must go on with what
        // it read during Initialize and still find the old "b".
        content.InstallContent(("Assets/Res/A/A.txt", "a longer text"), ("Assets/Res/B/B.txt", "new"));
        Assert.Equal("b"u8, Asset.Load("Assets/Res/B/B.txt", typeof(TextAsset))!.GetBytes()!);
    }

    [Fact]
    public void MissingShippedContentIsAnError()
    {
        using var content = new ContentFixture();
        // Nothing is installed, and the operation is run directly because the fixture's Initialize
        // would assert that there is no error.
        Assert.Equal("找不到版本文件", content.Run(Versions.InitializeAsync(isHotUpdate: true)).error);
    }
}
