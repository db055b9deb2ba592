/*
 * Starts the whole headless game with one thing broken and checks that a message box appears and
 * that its buttons quit, retry or continue. A StartRig prepares local servers and the installed
 * files before the game runs. The tests then run frames, wait for a box by its text id, take the
 * expected errors from the log and press buttons by name. Server replies need real time, so they
 * are awaited with WaitUntil, while timeouts are reached with frames of one second. Helpers at the
 * end damage a private copy of the installation.
 */
using System.Text.RegularExpressions;
using FleetClient.LocalServer;
using FleetEngine;
using vorpack;
using static FleetClient.LocalTextDefine;

namespace FleetClient.Tests.Boot;

/// <summary>Every startup error must show a message box from which the player can continue.</summary>
public sealed class FailedStartTests
{
    /// <summary>
    /// Without an expected error, the case makes no claim about the log. The case "odd-version" is
    /// the one that ends with two boxes, since the timeout adds its own there.
    /// </summary>
    [Theory]
    [InlineData("no-proxy", RequestLoginProxyError, WebRequest.NoConnectionError)]
    [InlineData("failing-proxy", RequestLoginProxyError, "500")]
    [InlineData("wrong-key", GetVersionExcCheckNetwork, "服务器列表为空")]
    [InlineData("odd-version", ServerVersionInfoExcCheck, null, 2)]
    [InlineData("no-content", RequestResExcCheckNetwork)]
    public void LoginProxyErrorsShowAMessageBox(
        string scenario, int expectedTextId, string? expectedError = null, int expectedBoxCount = 1)
    {
        using var rig = new StartRig(StartScenario.Find(scenario)!.Prepare);
        rig.WaitForMessageBox(expectedTextId);
        if (expectedError is not null)
        {
            rig.Host.ExpectError(expectedError);
        }

        // In most cases the timeout adds no second box.
        rig.Host.RunFrames(20, 1);
        Assert.Equal(expectedBoxCount, StartRig.MessageBoxCount);
        // Presses the front box's button. Here it quits the game, while in the retry tests the
        // same button tries again.
        StartRig.Press("BtnRight");
        rig.Host.RunFrames();
        Assert.True(App.IsQuitting);
    }

    [Fact]
    public void OutdatedApplicationOpensTheDownloadPage()
    {
        using var rig = new StartRig(StartScenario.Find("old-application")!.Prepare);
        // The full text is compared, because WaitForMessageBox itself checks only the part before
        // the first placeholder.
        Assert.Equal("当前版本 1.0.0 已停止服务，请更新到 1.10.0。", rig.WaitForMessageBox(OldAppInvaidDownloadNewApp));
        StartRig.Press("BtnRight");
        rig.WaitForMessageBox(DownloadNewAppAndReinstall);
        // The second box must survive the login timeout and not be replaced by a timeout message.
        rig.Host.RunFrames(20, 1);
        rig.WaitForMessageBox(DownloadNewAppAndReinstall);
        Assert.Equal("https://example.com/fleet", ((HeadlessWindow)rig.Host.Engine.Window).LastWebPage?.ToString());
        StartRig.Press("BtnRight");
        rig.Host.RunFrames();
        Assert.True(App.IsQuitting);
    }

    [Fact]
    public void UnwritableCacheIsReported()
    {
        using var rig = new StartRig();
        // Has to exist before the frames below let startup reach this file.
        Directory.CreateDirectory(Path.Combine(rig.Host.Folders.Cache, Versions.Filename)); // can't be deleted like a file
        Assert.Contains(Versions.Filename, rig.WaitForMessageBox(DownloadFailedCheckNetwork));
        rig.Host.ExpectError("初始化失败");
    }

    [Theory]
    [InlineData("silent-proxy")]
    [InlineData("nonsense")]
    public void LoginProxyTimesOutAfterFifteenRealSeconds(string scenario)
    {
        using var rig = new StartRig(StartScenario.Find(scenario)!.Prepare);
        // Stops scaled game time. The timeout must still run, which shows that it counts real
        // seconds.
        Clock.Scale = 0f;
        rig.Host.RunFrames();
        if (scenario == "nonsense")
        {
            // The unreadable reply is logged but shows no box, so the player learns of it through
            // the same timeout as with a silent server. Waiting for the log line makes sure the
            // reply has arrived before the seconds are counted.
            rig.WaitUntil(() => rig.Host.Lines.Any(static line => line.Contains("JsonException")));
            rig.Host.ExpectError("JsonException");
        }

        // After 14 seconds there must be no box yet. Two more make 16, which passes the limit of
        // 15.
        rig.Host.RunFrames(14, 1);
        Assert.Equal("", StartRig.Box);
        rig.Host.RunFrames(2, 1);
        rig.WaitForMessageBox(GetVersionTimeOut);
    }

    [Fact]
    public void LateLoginProxyReplyIsIgnored()
    {
        // Holds the reply back until the test releases it, so that the timeout surely comes first.
        var releaseReply = new TaskCompletionSource();
        using var rig = new StartRig(local => local.Web.Proxy.ReplyDelay = () => releaseReply.Task);
        rig.Host.RunFrames(17, 1);
        rig.WaitForMessageBox(GetVersionTimeOut);
        releaseReply.SetResult();
        // This log line proves that the late reply was processed. Without waiting for it, the
        // checks below could pass simply because nothing had arrived.
        rig.WaitUntil(() => rig.Host.Lines.Any(static line => line.StartsWith("资源服地址")));
        rig.Host.RunFrames(10);
        rig.WaitForMessageBox(GetVersionTimeOut);
        // Startup must not go on behind the open timeout box.
        Assert.False(Versions.Initialized);
    }

    [Fact]
    public void VersionCheckCanBeRetried()
    {
        using var rig = new StartRig(StartScenario.Find("no-versions")!.Prepare);
        rig.WaitForMessageBox(UpdateVersionFailed);
        rig.Host.ExpectError("Unable to download");
        rig.Host.ExpectError("update version info fail");
        // The server must be repaired before the button is pressed, because the press starts the
        // next check.
        rig.Local.Web.Content.IsMissing = false;
        StartRig.Press("BtnRight");
        rig.WaitUntil(() => StartRig.IsInGame);
    }

    [Fact]
    public void StartupDownloadCanBeRetriedRepeatedly()
    {
        // The fault is limited to files with this name part, so the other downloads succeed and
        // only this one holds up the start.
        using var rig = new StartRig(
            static local => local.Web.Content.Hits = static file => file.Contains("_ui_common_"), isFirstStart: true);
        rig.Local.Web.Content.IsDamaged = true;
        for (var i = 0; i < 2; i++)
        {
            Assert.Contains("部分文件下载失败", rig.WaitForMessageBox(DownloadFailedCheckNetwork));
            // With a retry limit of 3, the first round logs four errors and the second round
            // three.
            for (var attemptsLeft = vorpack.Download.MaxErrorRetryTimes + 1 - i; attemptsLeft > 0; attemptsLeft--)
            {
                rig.Host.ExpectError("Unable to download");
            }

            // Stays damaged after the first round, so the first press fails again, and is repaired
            // before the second press, which leads into the game.
            rig.Local.Web.Content.IsDamaged = i == 0;
            StartRig.Press("BtnRight");
            rig.Host.RunFrames();
            Assert.Equal("", StartRig.Box);
        }

        rig.WaitUntil(() => StartRig.IsInGame);
        Assert.Equal("", StartRig.Box);
    }

    [Fact]
    public void TotalDownloadSizeStaysTheSameDuringRetries()
    {
        // Counted with Interlocked because the server may handle requests on several threads. Only
        // the first matching request fails.
        var failures = 0;
        using var rig = new StartRig(
            local => local.Web.Content.Hits =
                file => file.Contains("_ui_common_") && Interlocked.Increment(ref failures) == 1,
            isFirstStart: true);
        rig.Local.Web.Content.IsMissing = true;
        // Set after the rig is built, since its constructor sets the delay to zero. The pause
        // keeps the retry on screen long enough to observe the label.
        vorpack.Download.RetryDelay = TimeSpan.FromSeconds(1);
        rig.WaitUntil(static () => StartRig.GetLabelText("StateText").StartsWith("正在更新"));
        var shownSizes = new HashSet<string>();
        // Collects each total shown after the slash. It ends in the game or as soon as a second,
        // different total appears, which then fails the check for a single one.
        rig.WaitUntil(
            () =>
            {
                var size = Regex.Match(StartRig.GetLabelText("StateText"), "/ (.+?)　");
                return StartRig.IsInGame || (size.Success && shownSizes.Add(size.Groups[1].Value) && shownSizes.Count > 1);
            },
            0.01);
        Assert.Single(shownSizes);
        rig.Host.ExpectError("Unable to download");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void MobileDownloadNeedsThePlayersPermission(bool isAllowed)
    {
        using var rig = new StartRig(StartScenario.Find("mobile")!.Prepare, isFirstStart: true);
        // The rig's constructor assigns Launch, so the change has to follow it and precede the
        // first frames.
        MainLoader.Launch = MainLoader.Launch with { ReportsUpdateProgress = true };
        var question = rig.WaitForMessageBox(DownloadResByMobileData);
        rig.Host.ExpectError("22, True, False, Mobile");
        rig.Host.RunFrames(10);
        Assert.Contains(Utility.FormatBytes(vorpack.Download.LeftDownloadSize), question);
        // Nothing may be downloaded while the question is open, even after ten more frames.
        Assert.Equal(0, vorpack.Download.TotalDownloadedBytes);

        StartRig.Press(isAllowed ? "BtnRight" : "BtnLeft");
        if (isAllowed)
        {
            rig.WaitUntil(() => StartRig.IsInGame);
            // The progress reports travel to the server in real time and may arrive after the game
            // has started.
            rig.WaitUntil(() => rig.Requests.Count(static request => request.cmd == LoginProxyId.HotupdateLogUpload) == 4);
            Assert.DoesNotContain(rig.Host.Lines, static line => line.Contains("\"imei\""));
        }
        else
        {
            rig.Host.RunFrames();
            Assert.True(App.IsQuitting);
        }
    }

    [Theory]
    [InlineData("settings", GetVersionExcCheckNetwork, "build settings")]
    [InlineData("versions", DownloadFailedCheckNetwork, "初始化失败")]
    [InlineData("main object", RequestResExcCheckNetwork, "FileNotFoundException Assets/Res/Prefab/Main")]
    [InlineData("login", RequestResExcCheckNetwork, "FileNotFoundException Assets/Res/Prefab/UI/Login")]
    [InlineData("table", RequestResExcCheckNetwork, "There is no table file")]
    public void DamagedInstallationShowsAMessageBox(string missingPart, int expectedTextId, string expectedError)
    {
        // The callback receives a copy of the installation, so the shared sample content stays
        // intact for other tests.
        using var rig = new StartRig(modifyPackage: package => DamagePackage(package, missingPart));
        rig.WaitForMessageBox(expectedTextId);
        rig.Host.ExpectError(expectedError);
        // The missing login panel causes a second error, which has to be taken from the log too.
        if (missingPart == "login")
        {
            rig.Host.ExpectError("has no template");
        }

        rig.Host.RunFrames(10);
        StartRig.Press("BtnRight");
        rig.Host.RunFrames();
        Assert.True(App.IsQuitting);
    }

    /// <summary>
    /// Breaks one part of the installation. Any name without its own case, such as "table", ends in
    /// the default branch.
    /// </summary>
    private static void DamagePackage(string package, string missingPart)
    {
        var bundles = Path.Combine(package, "Bundles");
        switch (missingPart)
        {
            case "settings":
                PackWithout("setting.xml", Path.Combine(package, ApplicationAssets.PackageFile));
                break;
            case "versions":
                File.Delete(Path.Combine(bundles, Versions.Filename));
                break;
            case "main object":
                // Old and new names have the same length here and in the cases below, for example
                // 19 characters for both table files. The manifests keep their size, and the asset
                // is missing only by name.
                Rename(bundles, "MainObj.prefab", "MainXyz.prefab");
                break;
            case "login":
                Rename(bundles, "LoginPanel.prefab", "LoginXyz12.prefab");
                break;
            default:
                Rename(bundles, "DroneCategory.bytes", "DroneCatalogue.byte");
                break;
        }
    }

    /// <summary>
    /// Packs the unpacked files again except one, and overwrites the package in the test's copy.
    /// </summary>
    private static void PackWithout(string omittedAsset, string outputFile)
    {
        var assets = Path.Combine(SampleContent.Package, "..", "package");
        var writer = new BundleWriter();
        foreach (var path in Directory.EnumerateFiles(assets, "*", SearchOption.AllDirectories))
        {
            // The pattern always matches and just names the value. Backslashes are replaced so
            // that names compare and are stored alike on every system.
            if (Path.GetRelativePath(assets, path).Replace('\\', '/') is var name && name != omittedAsset)
            {
                writer.Add(name, File.ReadAllBytes(path));
            }
        }

        File.WriteAllBytes(outputFile, writer.ToArray());
    }

    /// <summary>
    /// Changes the names in the manifests but leaves the bundles alone, so a lookup by the old name
    /// fails although the data is still there.
    /// </summary>
    private static void Rename(string bundles, string oldName, string newName)
    {
        foreach (var manifest in Directory.GetFiles(bundles, "*_*.json"))
        {
            File.WriteAllText(manifest, File.ReadAllText(manifest).Replace(oldName, newName));
        }
    }
}
