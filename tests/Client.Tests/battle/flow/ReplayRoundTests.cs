/*
 * Takes the client from a mission through the settlement and the battle report mail into a replay,
 * and back to the lobby. FightAndOpenTheReport leaves the mail open for the tests that look at its
 * button, while Play skips the mail and loads a file straight from the local web server. Reporting
 * has to be set up with ReportBattles before a battle is fought or a record is handed over. Panels
 * and downloads take several frames, so steps wait with lobby.Until before they check or click.
 * xUnit creates an instance for each test case, so no lobby is shared between them.
 */
using FleetClient.LocalServer;
using FleetClient.Tests.Lobby;
using FleetEngine;
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>From the lobby into replays and back.</summary>
public sealed class ReplayRoundTests : IDisposable
{
    /// <summary>
    /// The same number is passed to the Lua call that opens the panel in FightAndOpenTheReport, so
    /// the two must change together.
    /// </summary>
    private const int Mail = 301;

    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void BattleReportPlaysTheReplay(bool onServersOfAnotherGame)
    {
        // In the first case the reporting object knows only the proxy address, its key and the
        // game port, so the report has to get through with these alone.
        if (onServersOfAnotherGame)
        {
            var (web, game) = (lobby.Local.Web, lobby.Local.Game);
            new SharedServers(web.ProxyAddress, web.Proxy.Key, game.Port).ReportBattles();
        }
        else
        {
            lobby.Local.ReportBattles();
        }

        FightAndOpenTheReport(seconds: 2);
        // From here on, ofKind answers with a device on the first ship of the current fleet,
        // whatever kind is asked for.
        LobbyRig.Run("""
            local Fleets = require "Model/Fleets"
            require("Model/Devices").ofKind = function() return { spaceshipId = Fleets.ships(Fleets.current())[1].id } end
            """);
        FleetClient.Player.Instance.ChangeSetting(ESettingType.Challenge, "0"); // skips the camera shot of the enemy flagship
        LobbyRig.Find<ButtonCus>((PanelIdEnum)Mail, "btnWatch").Click();
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.BattleLOGPanel));
        Assert.True(BattleRDataManager.Instance.IsLOGMode);
        lobby.OpenServerAnew(); // the replay doesn't need it
        CheckControls();

        // The camera must not follow the main gun's projectile: replays don't contain it, so the shot would never end.
        lobby.Until(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting));
        var ship = SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)![0];
        // The ship needs a main captain and has to be selected, or the hidden auto button below
        // would prove little.
        Assert.NotNull(ship.GetMainCaptainRdata());
        SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
        Assert.False(LobbyRig.Find<UIReference>(PanelIdEnum.BattleLOGPanel, "BtnAutoUIRef").Owner.Active);
        // CheckControls left the speed at 1, so one click gives the 2 expected below.
        LobbyRig.Find<ButtonCus>(PanelIdEnum.BattleLOGPanel, "BtnSpeedUpUIRef").Click();
        EngineObject.Destroy(new SceneObject("DawnLance_Pre_High"), 0.5f);
        lobby.Run(0.4f);
        Assert.False(BattleCameraManager.Instance.IsExcuteCPBCS());
        Assert.Equal(2f, BattleTimeManager.Instance.m_timeScale); // also after the switch to the fight

        // The controls disappear at the end, and then ignore touches. A late pause must not stop the ending for good.
        lobby.Until(BattleManager.Instance.IsBattleEnd);
        LobbyRig.Find<ToggleCus>(PanelIdEnum.BattleLOGPanel, "BtnPlayToggleCus").Set(false);
        lobby.Run(0.5f);
        // Looks for touch targets at the button's own centre. An empty result means that neither
        // the button nor anything else there takes the touch.
        var entry = UiRect.Of(LobbyRig.Find<ButtonCus>(PanelIdEnum.BattleLOGPanel, "BtnSPShotcut"));
        Assert.Empty(Fingers.GetUiHits(entry.ToScreen(entry.Rect.Center, UIManagerBase.Instance.UICamera)));
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.Settlement));
        LobbyRig.Find<ButtonCus>(PanelIdEnum.Settlement, "btnBack").Click();
        // Home can already be shown while the loading screen is open, so both conditions are
        // needed.
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.Home) && !UIManagerBase.Instance.IsOpenLoading());
        Assert.False(BattleManager.Instance.IsInit || BattleManager.Instance.IsEnterBattle);
        // The test doesn't open the mail again. The client has to return to it by itself.
        lobby.Until(static () => LobbyRig.IsShown(Mail));
        Assert.StartsWith("启航", LobbyRig.Find<TextCus>((PanelIdEnum)Mail, "txtSubject").Text);
        Assert.Equal("MaskBlur", UIManagerBase.Instance.GetPanelCtrl(Mail)!.MaskGO!.Name);
    }

    [Fact]
    public void DisabledRecordingLeavesNoReplay()
    {
        lobby.Local.ReportBattles();
        // The report itself must still arrive, as the next call waits for it. Only its button to
        // watch the replay is missing.
        FleetClient.Player.Instance.ChangeSetting(ESettingType.Transcribe, "0");
        FightAndOpenTheReport(seconds: 1); // a battle that is abandoned at once has no report
        Assert.StartsWith("启航", LobbyRig.Find<TextCus>((PanelIdEnum)Mail, "txtSubject").Text);
        Assert.False(LobbyRig.Find<ButtonCus>((PanelIdEnum)Mail, "btnWatch").Owner.Active);
    }

    /// <summary>Client and server must delete the same reports, also when many arrive at once.</summary>
    [Fact]
    public void OldBattleReportsAreDeletedForNewOnes()
    {
        lobby.Local.ReportBattles();
        // Two more than the 20 that may remain, so at least two reports have to be deleted.
        for (var i = 1; i <= 22; i++)
        {
            // Hands the records straight to the callback without fighting, which makes them arrive
            // in quick succession.
            BattleRecorder.OnRecorded!(new LogData
            {
                roleId = FleetClient.Player.Instance.RoleInfo!.roleId,
                overBytes = ProtobufNetUtil.Serialize(new S2CFightOver { winner = 1 }),
                enterData = new S2CFightEnter { fightType = FightType.PVE, battleId = 10001 },
            });
        }

        // Waits until the client has exactly 20 reports and their ids equal those on the server.
        // Both lists are sorted, so the order of the mails doesn't matter.
        lobby.Until(() => Known() is { Length: 20 } known && known.SequenceEqual(Kept()));

        // Reads the client's reports. Lua joins the ids into one text, which is split and parsed
        // here: "7 9" becomes 7 and 9. RemoveEmptyEntries keeps long.Parse from failing when there
        // are no reports yet.
        static long[] Known()
        {
            LobbyRig.Run("""
                reports = {}
                for _, mail in ipairs(require('Model/Mails').all()) do
                  if require('Model/Reports').is(mail) then reports[#reports + 1] = tostring(mail.id) end
                end
                reports.all = table.concat(reports, ' ')
                """);
            return [.. LobbyRig.Global("reports").Get<string>("all")!
                .Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(long.Parse).Order()];
        }

        // Reads the server's reports. The array is completed inside the lock, so the list can't
        // change while it is read.
        long[] Kept()
        {
            long[] kept = [];
            lobby.Local.Game.RunUnderLock(() => kept = [.. lobby.Local.Game.Players.All.Single().Own<S2CGetMailList>().mail
                .Where(static mail => mail.type == MailType.BATTLE_LOG_MAIL).Select(static mail => mail.id).Order()]);
            return kept;
        }
    }

    /// <summary>An invalid file returns the player to the lobby, and is downloaded again next time.</summary>
    [Fact]
    public void InvalidReplayFilesAreNotPlayed()
    {
        var record = new LogData { enterData = new S2CFightEnter { fightType = FightType.PVE, battleId = 10001 } };
        var file = ReplayFile.Write(record);
        // The byte 255 announces a further byte in protobuf's number encoding, so this result
        // can't be decoded.
        var noResult = ReplayFile.Write(new LogData
        {
            enterData = new S2CFightEnter { fightType = FightType.LOG_DUNGEON, battleId = 10001 }, overBytes = [255],
        });
        Play(); // the server doesn't have this file yet
        Assert.True(LobbyRig.IsShown(PanelIdEnum.Notify));
        // In order: a file cut short, three stray bytes, an empty file, an undecodable result, and
        // a readable record that still isn't entered. They all replace file 1, so a kept earlier
        // download would show up as a wrong outcome.
        byte[][] others = [file[..^20], [1, 2, 3], [], noResult, file];
        foreach (var other in others)
        {
            lobby.Local.Web.Replays.Keep(1, other);
            Play();
            Assert.False(BattleLoadManager.Instance.IsEnterBattle());
            // The comparison with file is by reference. An error is expected for the cut file, the
            // stray bytes and the undecodable result, but not for the empty file or the last one.
            Assert.Equal(other != file && other.Length > 0, lobby.TakeError("Battle Load Replay"));
        }

        // With this fight type and a player for the record's role, the same record is entered. It
        // still has no result, which leads to the popup below.
        record.enterData.fightType = FightType.LOG_DUNGEON;
        record.enterData.player.Add(BattleRig.NewPlayer(record.roleId, CampId.FriendPlayer));
        lobby.Local.Web.Replays.Keep(1, ReplayFile.Write(record));
        Play();
        Assert.True(BattleLoadManager.Instance.IsEnterBattle());

        // A replay without a valid result must not end the session.
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.TopPopupPanel));
        LobbyRig.Find<ButtonCus>(PanelIdEnum.TopPopupPanel, "BtnOk").Click();
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.Home) && !UIManagerBase.Instance.IsOpenLoading());
    }

    /// <summary>
    /// Starts the replay by its address and returns once no request is pending, so that callers can
    /// check the outcome at once.
    /// </summary>
    private void Play()
    {
        BattleLoadManager.Instance.PlayFightLog($"{lobby.Local.Web.Address}/replay/1.log");
        lobby.Until(static () => HttpRequestManager.Instance.GetAllRequestCount() == 0);
    }

    /// <summary>
    /// Checks that pause and speed are independent: a click during the pause changes the caption
    /// while the clock stays at 0, and the new speed applies on resuming. Ends unpaused at speed 1,
    /// which the caller relies on.
    /// </summary>
    private static void CheckControls()
    {
        var clock = BattleTimeManager.Instance;
        var pause = LobbyRig.Find<ToggleCus>(PanelIdEnum.BattleLOGPanel, "BtnPlayToggleCus");
        var speed = LobbyRig.Find<ButtonCus>(PanelIdEnum.BattleLOGPanel, "BtnSpeedUpUIRef");
        pause.Set(false);
        speed.Click();
        Assert.Equal(("X2", 0f), (speed.Caption, clock.m_timeScale));
        pause.Set(true);
        Assert.Equal(2f, clock.m_timeScale);
        speed.Click();
        Assert.Equal(("X1", 1f), (speed.Caption, clock.m_timeScale));
    }

    /// <summary>Fights a mission for some seconds, gives up, and opens the mail with the battle report.</summary>
    private void FightAndOpenTheReport(int seconds)
    {
        LobbyRig.Run("require('Module/Battle/Sortie').fight(10001, 2)");
        // Compares whole seconds, so an argument of 2 fights until the clock shows 3.
        lobby.Until(() => BattleTimeManager.Instance.GetFightingCumulativeTimeInt() > seconds);
        ProcessorManager.Instance.C2SFightOver();
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.Settlement));
        LobbyRig.Find<ButtonCus>(PanelIdEnum.Settlement, "btnBack").Click();
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.Map) && !UIManagerBase.Instance.IsOpenLoading());

        // The report arrives after its replay file is written.
        lobby.Until(static () =>
        {
            // Lua lists start at 1, so this is the first mail. It goes through a global because
            // the title is read from C#, and the check is repeated until the report is on top.
            LobbyRig.Run("Newest = require('Model/Mails').all()[1]");
            return LobbyRig.Global("Newest").Get<string>("title")!.StartsWith("启航");
        });
        LobbyRig.Run("require('Core/Panels').open(301)");
        lobby.Until(static () => LobbyRig.IsShown(Mail));
    }
}
