/*
 * Runs the whole client startup inside a StartRig and checks what it leaves behind: reported
 * steps, downloaded bundles, loaded tables and scene objects. A test creates the rig, then
 * advances it with WaitUntil or RunFrames until the state it needs is reached, because the
 * singletons read through static Instance properties are only filled as startup proceeds. Reports
 * extracts the analytics steps from the console lines in the order they were written, so the
 * expected lists also fix the order of the steps.
 */
using System.Text.RegularExpressions;
using FleetEngine;
using Orv;
using Orv.Config;
using vorpack;

namespace FleetClient.Tests.Boot;

/// <summary>Startup without errors.</summary>
public sealed class StartTests
{
    [Fact]
    public void FirstStartDownloadsTheContent()
    {
        using var rig = new StartRig(isFirstStart: true);
        // Waiting for the update label first proves that startup went through the download;
        // waiting only for the game would also accept a start that skipped it.
        rig.WaitUntil(() => StartRig.GetLabelText("StateText").StartsWith("正在更新"));
        rig.WaitUntil(() => StartRig.IsInGame);
        Assert.Equal(["first true", "step 0", "step 1", "step 2", "step 3"], Reports(rig));
        // The sizes on disk must add up to the manifest total, so a missing, truncated or surplus
        // bundle shows up as a different sum.
        Assert.Equal(Versions.Manifests.SelectMany(static group => group.bundles).Sum(static bundle => bundle.size),
            new DirectoryInfo(Downloader.DownloadDataPath).GetFiles("*.bundle").Sum(static file => file.Length));

        var firstLoader = MainLoader.Instance;
        LanguageManager.Instance.GetText(0);
        var previousTexts = TextCategory.Instance;
        BackToLogin.EndSession(isLogout: false);
        // The game must first be seen to end, or the next wait could succeed at once on the old
        // session.
        rig.WaitUntil(() => !StartRig.IsInGame);
        rig.WaitUntil(() => StartRig.IsInGame);
        // The host keeps the lines of both starts, so the five reports of the first one are
        // skipped.
        Assert.Equal(["first false", "step 0", "step 1", "step 2", "step 3"], Reports(rig).Skip(5));
        Assert.False(EngineObject.Exists(firstLoader));
        LanguageManager.Instance.GetText(0);
        Assert.NotSame(previousTexts, TextCategory.Instance); // the content may have been updated
        Assert.NotNull(SceneObject.Find("Main/AudioManagerML"));
        Assert.DoesNotContain(rig.Host.Lines, static line => line.Contains("is still used"));
    }

    [Fact]
    public void StartupCreatesServicesAndLoadsTables()
    {
        using var rig = new StartRig();
        rig.WaitUntil(() => StartRig.IsInGame);
        rig.WaitUntil(() => ZoneSceneManagerComponent.Instance is { IsDisposed: false });
        Assert.Equal(6, Orv.Game.Scene.Components.Count);

        var loadedTables = ConfigComponent.Instance!.AllConfig;
        // A table that can't be parsed is stored as null, so a key alone would not prove that it
        // was loaded.
        Assert.All(
            PreloadedTables.StartupTables.Concat(PreloadedTables.BackgroundTables), table => Assert.NotNull(loadedTables[table]));
        Assert.Equal(5, DroneCategory.Instance!.GetAll().Count);
        Assert.DoesNotContain(rig.Host.Lines, line => line.Contains(rig.Local.Web.Proxy.Key));

        var ship = new SceneObject("Ship");
        AudioManager.Instance.SetAudioListenerCompParentTran(ship.Transform);
        Assert.NotNull(ship.GetComponentInChildren<AudioListener>());
        AudioManager.Instance.ResetAudioListenerCompParentTran();
        Assert.Null(ship.GetComponentInChildren<AudioListener>());

        SceneFactory.CreateZoneScene(1, "Game", Orv.Game.Scene);
        Assert.Equal("Game", Assert.Single(ZoneSceneManagerComponent.Instance!.ZoneScenes).Value.Name);
        ZoneSceneManagerComponent.Instance.DisposeZoneSceneById(1);
        Assert.Empty(ZoneSceneManagerComponent.Instance.ZoneScenes);
    }

    [Fact]
    public void StartWithoutHotUpdateDeletesDownloadedContent()
    {
        using var rig = new StartRig();
        XmlSetting.Instance.Load();
        XmlSetting.Instance.hotUpdate = false;
        Directory.CreateDirectory(Path.Combine(rig.Host.Folders.Persistent, "Bundles"));
        // Without a leftover bundle, the final check for an empty folder would prove nothing.
        File.WriteAllText(Path.Combine(rig.Host.Folders.Persistent, "Bundles", "old.bundle"), "old");
        rig.WaitUntil(() => StartRig.IsInGame);
        // Without hot update, startup ends after step 1.
        Assert.Equal(["first true", "step 0", "step 1"], Reports(rig));
        Assert.Empty(Directory.GetFiles(Downloader.DownloadDataPath, "*.bundle"));
    }

    [Fact]
    public void SplashScreenIsShownOnceForEightSeconds()
    {
        using var rig = new StartRig(showsSplash: true);
        var isTitleUncovered = false; // for a single frame, the title scene would flash up between two black screens
        // Checked in each rendered frame and accumulated with |=, so a single uncovered frame
        // keeps the flag set.
        rig.Host.Engine.AddSystem(FramePhase.Rendering, () => isTitleUncovered |=
            SceneObject.Find("Main/UIRoot/LaunchSplash") is null && SceneObject.Find("Main/UIRoot/CoolLaunch") is null);
        // 79 frames of 0.1 s end at 7.9 s, just before the splash is over; five more reach 8.4 s,
        // when the waiting panel must exist.
        rig.Host.RunFrames(79, 0.1);
        Assert.Empty(rig.Requests);
        Assert.Null(SceneObject.Find("Main/UIRoot/WaitingPanel"));
        rig.Host.RunFrames(5, 0.1);
        Assert.NotNull(SceneObject.Find("Main/UIRoot/WaitingPanel"));
        Assert.False(isTitleUncovered);
        rig.WaitUntil(() => StartRig.IsInGame);

        BackToLogin.EndSession(isLogout: false);
        rig.WaitUntil(() => !StartRig.IsInGame);
        rig.WaitUntil(() => StartRig.IsInGame);
    }

    /// <summary>Startup steps reported to the analytics.</summary>
    private static IEnumerable<string> Reports(StartRig rig) =>
        from line in rig.Host.Lines
        let match = Regex.Match(line, "analytics: .*(first|step).*:(.*)}")
        where match.Success
        select $"{match.Groups[1]} {match.Groups[2]}";
}
