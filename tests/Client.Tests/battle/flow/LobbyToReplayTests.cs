/*
 * Checks battle reports and their replays, from the recording of a fight to watching it and
 * returning to the lobby. FightAndOpenReport fights a mission and opens the resulting mail, from
 * which a test can start the replay. Other tests skip the fight: they feed records to the recorder
 * or put replay files on the local web server and let Play download them. The client is advanced
 * by the lobby rig, and its mails are read through Lua globals.
 */
using FleetClient.LocalServer;
using FleetClient.Tests.Lobby;
using FleetEngine;
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>From the lobby into replays and back.</summary>
public sealed class LobbyToReplayTests : IDisposable
{
    /// <summary>
    /// The mail panel's id, used as a number or cast to PanelIdEnum. The script in
    /// FightAndOpenReport opens the same panel with a literal 301, so both must change together.
    /// </summary>
    private const int Mail = 301;

    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void BattleReportPlaysTheReplay(bool onServersOfAnotherGame)
    {
        if (onServersOfAnotherGame)
        {
            var (web, game) = (lobby.Local.Web, lobby.Local.Game);
            // Sends the reports by way of the proxy's address and key instead of directly to the
            // local servers. The rest of the test is the same, so both ways must give a replay
            // that plays.
            new ServerAddresses(web.ProxyAddress, web.Proxy.Key, game.Port).ReportBattles();
        }
        else
        {
            lobby.Local.ReportBattles();
        }

        FightAndOpenReport(seconds: 2);
        LobbyRig.Run("""
            local Fleets = require "Model/Fleets"
            require("Model/Devices").ofKind = function() return { spaceshipId = Fleets.ships(Fleets.current())[1].id } end
            """);
        FleetClient.Player.Instance.ChangeSetting(ESettingType.Challenge, "0"); // skips the camera shot of the enemy flagship
        LobbyRig.Find<ButtonCus>((PanelIdEnum)Mail, "btnWatch").Click();
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.BattleLOGPanel));
        Assert.True(BattleRDataManager.Instance.IsLOGMode);
        lobby.ClearServerSessions(); // the replay doesn't need it
        // The controls are tried before the fight starts. CheckControls leaves the replay running
        // at X1, so the single click on the speed button below leads to 2.
        CheckControls();

        // The camera must not follow the main gun's projectile: replays don't contain it, so the shot would never end.
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting));
        var ship = SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)![0];
        // Ensures that the ship has a main gun at all, otherwise the camera check below would
        // prove nothing.
        Assert.NotNull(ship.GetMainCaptainRdata());
        SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
        Assert.False(LobbyRig.Find<UIReference>(PanelIdEnum.BattleLOGPanel, "BtnAutoUIRef").Owner.Active);
        LobbyRig.Find<ButtonCus>(PanelIdEnum.BattleLOGPanel, "BtnSpeedUpUIRef").Click();
        // Puts an object with the projectile's name into the scene for 0.5 seconds. Only 0.4
        // seconds pass before the check, so it still exists when the camera must have ignored it.
        EngineObject.Destroy(new SceneObject("DawnLance_Pre_High"), 0.5f);
        lobby.Run(0.4f);
        Assert.False(BattleCameraManager.Instance.IsExcuteCPBCS());
        Assert.Equal(2f, BattleTimeManager.Instance.m_timeScale); // also after the switch to the fight

        // The controls disappear at the end, and then ignore touches. A late pause must not stop the ending for good.
        lobby.WaitUntil(BattleManager.Instance.IsBattleEnd);
        // This is the late pause: the battle has ended, but the settlement panel isn't shown yet
        // and must still come.
        LobbyRig.Find<ToggleCus>(PanelIdEnum.BattleLOGPanel, "BtnPlayToggleCus").Set(false);
        lobby.Run(0.5f);
        var shipEntry = UiRect.Of(LobbyRig.Find<ButtonCus>(PanelIdEnum.BattleLOGPanel, "BtnSPShotcut"));
        // The entry's centre is converted to a point on the screen and tested for hits. An empty
        // result means that a touch there reaches no control.
        Assert.Empty(Fingers.GetUiHits(shipEntry.ToScreen(shipEntry.Rect.Center, UIManagerBase.Instance.UICamera)));
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Settlement));
        LobbyRig.Find<ButtonCus>(PanelIdEnum.Settlement, "btnBack").Click();
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Home) && !UIManagerBase.Instance.IsOpenLoading());
        Assert.False(BattleManager.Instance.IsInit || BattleManager.Instance.IsEnterBattle);
        // Leaving the replay must bring back the mail it was started from, with the same subject
        // and its blurred background.
        lobby.WaitUntil(static () => LobbyRig.IsShown(Mail));
        Assert.StartsWith("启航", LobbyRig.Find<TextCus>((PanelIdEnum)Mail, "txtSubject").Text);
        Assert.Equal("MaskBlur", UIManagerBase.Instance.GetPanelCtrl(Mail)!.MaskGO!.Name);
    }

    [Fact]
    public void DisabledRecordingLeavesNoReplay()
    {
        lobby.Local.ReportBattles();
        // The setting must be off before the fight, since it decides whether that fight is
        // recorded. The report still arrives, only without a button to watch it.
        FleetClient.Player.Instance.ChangeSetting(ESettingType.Transcribe, "0");
        FightAndOpenReport(seconds: 1); // a battle that is abandoned at once has no report
        Assert.StartsWith("启航", LobbyRig.Find<TextCus>((PanelIdEnum)Mail, "txtSubject").Text);
        Assert.False(LobbyRig.Find<ButtonCus>((PanelIdEnum)Mail, "btnWatch").Owner.Active);
    }

    /// <summary>Client and server must delete the same reports, also when many arrive at once.</summary>
    [Fact]
    public void OldBattleReportsAreDeletedForNewOnes()
    {
        lobby.Local.ReportBattles();
        // 22 reports are made and 20 may remain, so two have to be deleted on each side. No frame
        // runs inside the loop, so the client gets them all together.
        for (var i = 1; i <= 22; i++)
        {
            BattleRecorder.OnRecorded!(new LogData
            {
                roleId = FleetClient.Player.Instance.RoleInfo!.roleId,
                overBytes = ProtobufNetUtil.Serialize(new S2CFightOver { winner = 1 }),
                enterData = new S2CFightEnter { fightType = FightType.PVE, battleId = 10001 },
            });
        }

        // Both lists are sorted, so they are equal only if client and server kept the same
        // reports. The length alone would also fit if each had deleted different ones.
        lobby.WaitUntil(() => GetClientReportIds() is { Length: 20 } clientIds && clientIds.SequenceEqual(GetSavedReportIds()));

        static long[] GetClientReportIds()
        {
            LobbyRig.Run("""
                reports = {}
                for _, mail in ipairs(require('Model/Mails').all()) do
                  if require('Model/Reports').is(mail) then reports[#reports + 1] = tostring(mail.id) end
                end
                reports.all = table.concat(reports, ' ')
                """);
            // The ids come as one text separated by spaces. Without reports the text is empty, and
            // removing empty entries gives an empty array instead of a parsing error.
            return [.. LobbyRig.Global("reports").Get<string>("all")!
                .Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(long.Parse).Order()];
        }

        long[] GetSavedReportIds()
        {
            long[] ids = [];
            // The ids are copied into an array while the lock is held. A query evaluated later
            // would read the server's list without it.
            lobby.Local.Game.RunUnderLock(() => ids = [.. lobby.Local.Game.Players.All.Single().GetData<S2CGetMailList>().mail
                .Where(static mail => mail.type == MailType.BATTLE_LOG_MAIL).Select(static mail => mail.id).Order()]);
            return ids;
        }
    }

    /// <summary>An invalid file returns the player to the lobby, and is downloaded again next time.</summary>
    [Fact]
    public void InvalidReplayFilesAreNotPlayed()
    {
        // This record has no player and no result, and is changed further below to become one that
        // can be entered.
        var record = new LogData { enterData = new S2CFightEnter { fightType = FightType.PVE, battleId = 10001 } };
        var validFile = ReplayFile.Write(record);
        // The byte 255 announces a further byte that never comes, so the result can't be read
        // although the file around it is intact.
        var fileWithoutResult = ReplayFile.Write(new LogData
        {
            enterData = new S2CFightEnter { fightType = FightType.LOG_DUNGEON, battleId = 10001 }, overBytes = [255],
        });
        Play(); // the server doesn't have this file yet
        Assert.True(LobbyRig.IsShown(PanelIdEnum.Notify));
        // In order: a file cut off by 20 bytes, bytes that are no replay, an empty file, one with
        // an unreadable result, and an intact one.
        byte[][] invalidFiles = [validFile[..^20], [1, 2, 3], [], fileWithoutResult, validFile];
        foreach (var replayFile in invalidFiles)
        {
            // All files are kept under the same number, so a cached earlier download would be
            // played instead and show the wrong error.
            lobby.Local.Web.Replays.Keep(1, replayFile);
            Play();
            Assert.False(BattleLoadManager.Instance.IsEnterBattle());
            // Arrays compare by reference here. An error is expected for the three files that have
            // content but are invalid, and none for the empty and the intact one.
            Assert.Equal(replayFile != validFile && replayFile.Length > 0, lobby.TakeError("Battle Load Replay"));
        }

        // The same record is entered once it has this fight type and a player on the friendly
        // side.
        record.enterData.fightType = FightType.LOG_DUNGEON;
        record.enterData.player.Add(BattleRig.CreatePlayer(record.roleId, CampId.FriendPlayer));
        lobby.Local.Web.Replays.Keep(1, ReplayFile.Write(record));
        Play();
        Assert.True(BattleLoadManager.Instance.IsEnterBattle());

        // A replay without a valid result must not end the session.
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.TopPopupPanel));
        LobbyRig.Find<ButtonCus>(PanelIdEnum.TopPopupPanel, "BtnOk").Click();
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Home) && !UIManagerBase.Instance.IsOpenLoading());
    }

    /// <summary>
    /// Returns when no request is open any more, so callers can check the outcome directly.
    /// </summary>
    private void Play()
    {
        BattleLoadManager.Instance.PlayFightLog($"{lobby.Local.Web.Address}/replay/1.log");
        lobby.WaitUntil(static () => HttpRequestManager.Instance.GetAllRequestCount() == 0);
    }

    /// <summary>
    /// Needs the replay's panel open, running at X1, and leaves it that way.
    /// </summary>
    private static void CheckControls()
    {
        var clock = BattleTimeManager.Instance;
        var pauseToggle = LobbyRig.Find<ToggleCus>(PanelIdEnum.BattleLOGPanel, "BtnPlayToggleCus");
        var speedButton = LobbyRig.Find<ButtonCus>(PanelIdEnum.BattleLOGPanel, "BtnSpeedUpUIRef");
        // While paused, the speed button changes its caption to X2 but time must stay at 0. The
        // chosen speed takes effect only when the replay continues.
        pauseToggle.Set(false);
        speedButton.Click();
        Assert.Equal(("X2", 0f), (speedButton.Caption, clock.m_timeScale));
        pauseToggle.Set(true);
        Assert.Equal(2f, clock.m_timeScale);
        speedButton.Click();
        Assert.Equal(("X1", 1f), (speedButton.Caption, clock.m_timeScale));
    }

    /// <summary>Fights a mission for some seconds, gives up, and opens the mail with the battle report.</summary>
    private void FightAndOpenReport(int seconds)
    {
        LobbyRig.Run("require('Module/Battle/Sortie').fight(10001, 2)");
        // The time is in whole seconds and must exceed the argument, so 2 means that the fight
        // lasts at least 3 seconds.
        lobby.WaitUntil(() => BattleTimeManager.Instance.GetFightingCumulativeTimeInt() > seconds);
        ProcessorManager.Instance.C2SFightOver();
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Settlement));
        LobbyRig.Find<ButtonCus>(PanelIdEnum.Settlement, "btnLeave").Click();
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Dock) && !UIManagerBase.Instance.IsOpenLoading());

        // The report arrives after its replay file is written.
        lobby.WaitUntil(static () =>
        {
            // Until the report arrives, the first mail is a different one. The script therefore
            // runs again on each attempt and the title is compared.
            LobbyRig.Run("Newest = require('Model/Mails').all()[1]");
            return LobbyRig.Global("Newest").Get<string>("title")!.StartsWith("启航");
        });
        LobbyRig.Run("require('Core/Panels').open(301, require('Model/Mails').all()[1].id)");
        lobby.WaitUntil(static () => LobbyRig.IsShown(Mail));
    }
}
