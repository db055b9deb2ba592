using System.Text.RegularExpressions;
using FleetClient.LocalServer;
using FleetEngine;
using vorpack;
using static FleetClient.LocalTextDefine;

namespace FleetClient.Tests.Boot;

/// <summary>Every startup error must show a message box from which the player can continue.</summary>
public sealed class FailedStartTests
{
    [Theory]
    [InlineData("no-proxy", RequestLoginProxyError, WebRequest.NoConnectionError)]
    [InlineData("failing-proxy", RequestLoginProxyError, "500")]
    [InlineData("wrong-key", GetVersionExcCheckNetwork, "服务器列表为空")]
    [InlineData("odd-version", ServerVersionInfoExcCheck, null, 2)]
    [InlineData("no-content", RequestResExcCheckNetwork)]
    public void LoginProxyErrorsShowAMessageBox(string trial, int text, string? error = null, int boxes = 1)
    {
        using var rig = new StartRig(StartScenario.Find(trial)!.Prepare);
        rig.UntilBox(text);
        if (error is not null)
        {
            rig.Host.ExpectError(error);
        }

        // In most cases the timeout adds no second box.
        rig.Host.RunFrames(20, 1);
        Assert.Equal(boxes, StartRig.BoxCount);
        StartRig.Press("BtnRight");
        rig.Host.RunFrames();
        Assert.True(App.IsQuitting);
    }

    [Fact]
    public void OutdatedApplicationOpensTheDownloadPage()
    {
        using var rig = new StartRig(StartScenario.Find("old-application")!.Prepare);
        Assert.Equal("当前版本 1.0.0 已停止服务，请更新到 1.10.0。", rig.UntilBox(OldAppInvaidDownloadNewApp));
        StartRig.Press("BtnRight");
        rig.UntilBox(DownloadNewAppAndReinstall);
        rig.Host.RunFrames(20, 1);
        rig.UntilBox(DownloadNewAppAndReinstall);
        Assert.Equal("https://example.com/fleet", ((HeadlessWindow)rig.Host.Engine.Window).LastWebPage?.ToString());
        StartRig.Press("BtnRight");
        rig.Host.RunFrames();
        Assert.True(App.IsQuitting);
    }

    [Fact]
    public void UnwritableCacheIsReported()
    {
        using var rig = new StartRig();
        Directory.CreateDirectory(Path.Combine(rig.Host.Folders.Cache, Versions.Filename)); // can't be deleted like a file
        Assert.Contains(Versions.Filename, rig.UntilBox(DownloadFailedCheckNetwork));
        rig.Host.ExpectError("初始化失败");
    }

    [Theory]
    [InlineData("silent-proxy")]
    [InlineData("nonsense")]
    public void LoginProxyTimesOutAfterFifteenRealSeconds(string trial)
    {
        using var rig = new StartRig(StartScenario.Find(trial)!.Prepare);
        Clock.Scale = 0f;
        rig.Host.RunFrames();
        if (trial == "nonsense")
        {
            rig.Until(() => rig.Host.Lines.Any(static line => line.Contains("JsonException")));
            rig.Host.ExpectError("JsonException");
        }

        rig.Host.RunFrames(14, 1);
        Assert.Equal("", StartRig.Box);
        rig.Host.RunFrames(2, 1);
        rig.UntilBox(GetVersionTimeOut);
    }

    [Fact]
    public void LateLoginProxyReplyIsIgnored()
    {
        var gate = new TaskCompletionSource();
        using var rig = new StartRig(local => local.Web.Proxy.ReplyDelay = () => gate.Task);
        rig.Host.RunFrames(17, 1);
        rig.UntilBox(GetVersionTimeOut);
        gate.SetResult();
        rig.Until(() => rig.Host.Lines.Any(static line => line.StartsWith("资源服地址")));
        rig.Host.RunFrames(10);
        rig.UntilBox(GetVersionTimeOut);
        Assert.False(Versions.Initialized);
    }

    [Fact]
    public void VersionCheckCanBeRetried()
    {
        using var rig = new StartRig(StartScenario.Find("no-versions")!.Prepare);
        rig.UntilBox(UpdateVersionFailed);
        rig.Host.ExpectError("Unable to download");
        rig.Host.ExpectError("update version info fail");
        rig.Local.Web.Content.IsMissing = false;
        StartRig.Press("BtnRight");
        rig.Until(() => StartRig.IsInGame);
    }

    [Fact]
    public void StartupDownloadCanBeRetriedRepeatedly()
    {
        using var rig = new StartRig(
            static local => local.Web.Content.Hits = static file => file.Contains("_ui_common_"), isFirstStart: true);
        rig.Local.Web.Content.IsDamaged = true;
        for (var i = 0; i < 2; i++)
        {
            Assert.Contains("部分文件下载失败", rig.UntilBox(DownloadFailedCheckNetwork));
            for (var tries = vorpack.Download.MaxErrorRetryTimes + 1 - i; tries > 0; tries--)
            {
                rig.Host.ExpectError("Unable to download");
            }

            rig.Local.Web.Content.IsDamaged = i == 0;
            StartRig.Press("BtnRight");
            rig.Host.RunFrames();
            Assert.Equal("", StartRig.Box);
        }

        rig.Until(() => StartRig.IsInGame);
        Assert.Equal("", StartRig.Box);
    }

    [Fact]
    public void TotalDownloadSizeStaysTheSameDuringRetries()
    {
        var failures = 0;
        using var rig = new StartRig(
            local => local.Web.Content.Hits =
                file => file.Contains("_ui_common_") && Interlocked.Increment(ref failures) == 1,
            isFirstStart: true);
        rig.Local.Web.Content.IsMissing = true;
        vorpack.Download.RetryDelay = TimeSpan.FromSeconds(1);
        rig.Until(static () => StartRig.FindLabel("StateText").StartsWith("正在更新"));
        var sizes = new HashSet<string>();
        rig.Until(
            () =>
            {
                var size = Regex.Match(StartRig.FindLabel("StateText"), "/ (.+?)　");
                return StartRig.IsInGame || (size.Success && sizes.Add(size.Groups[1].Value) && sizes.Count > 1);
            },
            0.01);
        Assert.Single(sizes);
        rig.Host.ExpectError("Unable to download");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void MobileDownloadNeedsThePlayersPermission(bool isAllowed)
    {
        using var rig = new StartRig(StartScenario.Find("mobile")!.Prepare, isFirstStart: true);
        MainLoader.Launch = MainLoader.Launch with { ReportsUpdateProgress = true };
        var question = rig.UntilBox(DownloadResByMobileData);
        rig.Host.ExpectError("22, True, False, Mobile");
        rig.Host.RunFrames(10);
        Assert.Contains(Utility.FormatBytes(vorpack.Download.LeftDownloadSize), question);
        Assert.Equal(0, vorpack.Download.TotalDownloadedBytes);

        StartRig.Press(isAllowed ? "BtnRight" : "BtnLeft");
        if (isAllowed)
        {
            rig.Until(() => StartRig.IsInGame);
            rig.Until(() => rig.Asked.Count(static request => request.cmd == LoginProxyId.HotupdateLogUpload) == 4);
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
    public void DamagedInstallationShowsAMessageBox(string missing, int text, string error)
    {
        using var rig = new StartRig(changePackage: package => Damage(package, missing));
        rig.UntilBox(text);
        rig.Host.ExpectError(error);
        if (missing == "login")
        {
            rig.Host.ExpectError("has no template");
        }

        rig.Host.RunFrames(10);
        StartRig.Press("BtnRight");
        rig.Host.RunFrames();
        Assert.True(App.IsQuitting);
    }

    private static void Damage(string package, string missing)
    {
        var bundles = Path.Combine(package, "Bundles");
        switch (missing)
        {
            case "settings":
                PackWithout("setting.xml", Path.Combine(package, ApplicationAssets.PackageFile));
                break;
            case "versions":
                File.Delete(Path.Combine(bundles, Versions.Filename));
                break;
            case "main object":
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

    private static void PackWithout(string asset, string file)
    {
        var assets = Path.Combine(SampleContent.Package, "..", "package");
        var writer = new BundleWriter();
        foreach (var path in Directory.EnumerateFiles(assets, "*", SearchOption.AllDirectories))
        {
            if (Path.GetRelativePath(assets, path).Replace('\\', '/') is var name && name != asset)
            {
                writer.Add(name, File.ReadAllBytes(path));
            }
        }

        File.WriteAllBytes(file, writer.ToArray());
    }

    private static void Rename(string bundles, string asset, string newName)
    {
        foreach (var manifest in Directory.GetFiles(bundles, "*_*.json"))
        {
            File.WriteAllText(manifest, File.ReadAllText(manifest).Replace(asset, newName));
        }
    }
}
