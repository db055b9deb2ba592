using FleetEngine;
using PB;
using static FleetClient.Tests.Lobby.LobbyRig;

namespace FleetClient.Tests.Lobby;

/// <summary>The star map and its missions.</summary>
public sealed class MapTests : IDisposable
{
    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    /// <summary>
    /// Follows one mission through all its stages: fleet, mission panel, battle scene, settlement,
    /// and back to the map with the next mission.
    /// </summary>
    [Fact]
    public void MissionStartsItsBattleAndReturnsToTheMap()
    {
        // No real battle is loaded. The replaced manager only notes the room it should load and
        // the panel it should return to. The first parameter is the instance, since scripts call
        // these functions with a colon. LuaCallFunc gets a wrapper that counts tips and passes
        // everything else on to the real one through __index.
        LobbyRig.Run("""
            Battles = { loaded = 0, left = 0 }
            BattleLoadManager = { Instance = {
              LoadBattle = function(_, room) Battles.loaded = room end,
              EndBattle = function(_, panel) Battles.left = panel end,
              IsEnterBattle = function() return false end,
              IsLoadingScreenTimed = function() return false end, GetFightType = function() return 2 end,
            } }
            Told = { count = 0 }
            LuaCallFunc = setmetatable(
              { ShowTips = function() Told.count = Told.count + 1 end }, { __index = LuaCallFunc })
            """);
        // The second fleet gets the second ship of the first fleet as its only one and becomes the
        // active fleet. The battle must therefore start with ship 2, which tells the active fleet
        // from the first one.
        LobbyRig.Run("local f = require('Model/Fleets') f.arrange(f.all[2], { f.ships(f.all[1])[2] }) f.use(f.all[2])");
        // The server must know the new fleet before the fight is requested.
        lobby.WaitUntil(static () => !NetworkManager.Instance.IsWaitingNetMsg());
        Press(PanelIdEnum.Home, "btnFight");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.MapStarInfo));
        Press(PanelIdEnum.MapStarInfo, "btnFight");
        lobby.WaitUntil(static () => LobbyRig.Global("Battles").Get<long>("loaded") != 0);

        Assert.Equal(2, BattleRDataManager.Instance.GetS2CFightEnter()!.ship[0].uid); // ship of the active fleet

        // The client requests the battle scene in this way, and then waits until it is loaded.
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Battle, ["Assets/Res/Scene/Dock_001_Sce.scene"]);
        // Name and scene id must be those of the battle as soon as the call returns, while loading
        // itself may take longer.
        Assert.Equal("Dock_001_Sce", GameSceneManager.Instance.GetCurrSceneName());
        Assert.Equal((int)PanelIdEnum.Battle, CSharpCallLuaPort.Instance.GetCurrSceneId());
        lobby.WaitUntil(CSharpCallLuaPort.Instance.IsLoadFinish);
        lobby.WaitUntil(CSharpCallLuaPort.Instance.IsCurScenePrepaired);
        // The lobby's camera must be off during the battle. It is checked again after the return
        // to the map.
        Assert.False(SceneCameraManager.Instance.m_camera!.IsActiveAndEnabled);

        // Only the difference counts, because tips may have appeared before this point.
        var messageCount = LobbyRig.Global("Told").Get<long>("count");
        LobbyRig.Run("require('Core/Net').send('C2SFightOver', { winner = 1, useTime = 95 })");
        UIManagerCS.Instance.Open(PanelIdEnum.Settlement, isAsync: false);
        lobby.WaitUntil(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtAlloy").Text == "700");
        Assert.Equal(messageCount, LobbyRig.Global("Told").Get<long>("count")); // the task message waits
        lobby.CheckPanel(PanelIdEnum.Settlement, "first victory");
        // The button may not be usable as soon as the panel is shown.
        lobby.WaitForButton(PanelIdEnum.Settlement, "btnBack");
        Press(PanelIdEnum.Settlement, "btnBack");
        Assert.Equal(-1, LobbyRig.Global("Battles").Get<long>("left"));
        // The replaced EndBattle only notes its argument and leaves no battle, so the test opens
        // the map itself.
        UIManagerCS.Instance.Open(PanelIdEnum.Map, isAsync: false);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Map) && CSharpCallLuaPort.Instance.IsCurScenePrepaired());
        Assert.True(SceneCameraManager.Instance.m_camera.IsActiveAndEnabled);
        // The test doesn't open this panel: the map does so itself, with the mission that follows
        // the victory.
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.MapStarInfo));
        Assert.Equal("不速之客", LobbyRig.Find<TextCus>(PanelIdEnum.MapStarInfo, "txtName").Text);
        // The message held back during the settlement must have been shown by now. Further tips
        // are allowed.
        Assert.InRange(LobbyRig.Global("Told").Get<long>("count"), messageCount + 1, long.MaxValue);
    }

    /// <summary>
    /// Opens the same mission with different beaten levels and reads which enemies the panel
    /// offers. The player's level stays at 8 throughout.
    /// </summary>
    [Fact]
    public void MissionPanelKeepsStrongerEnemiesUntilTheyAreBeaten()
    {
        // Fights are still requested from the server, but no battle is loaded, so the mission
        // panel can be opened again right away.
        LobbyRig.Run("""
            BattleLoadManager = { Instance = { LoadBattle = function() end, IsEnterBattle = function() return true end } }
            """);
        OpenMission(beatenLevel: 0);
        Assert.DoesNotContain("级", LobbyRig.Find<TextCus>(PanelIdEnum.MapStarInfo, "txtEnemyTitle").Text);
        Press(PanelIdEnum.MapStarInfo, "btnStronger");
        Press(PanelIdEnum.MapStarInfo, "btnFight");
        lobby.WaitUntil(static () => BattleRDataManager.Instance.GetS2CFightEnter()?.eventLevel == 13);

        // Nothing has been beaten yet, so the stronger enemies chosen before must still be
        // selected. The space before the 9 rules out levels such as 19.
        OpenMission(beatenLevel: 0);
        Assert.EndsWith(" 9 级", LobbyRig.Find<TextCus>(PanelIdEnum.MapStarInfo, "txtEnemyTitle").Text);
        Assert.True(LobbyRig.Find<ButtonCus>(PanelIdEnum.MapStarInfo, "btnFight").IsInteractable);
        // Now the chosen level 13 counts as beaten, and the panel moves on to enemies that it
        // shows as level 11. A player of level 8 can't fight them yet.
        OpenMission(beatenLevel: 13);
        Assert.EndsWith("11 级", LobbyRig.Find<TextCus>(PanelIdEnum.MapStarInfo, "txtEnemyTitle").Text);
        Assert.False(LobbyRig.Find<ButtonCus>(PanelIdEnum.MapStarInfo, "btnFight").IsInteractable); // needs a higher level

        // The strongest ones stay. Repeated victories give a third.
        OpenMission(beatenLevel: 72);
        Assert.Equal("合金 ×466  晶体 ×40", LobbyRig.Find<TextCus>(PanelIdEnum.MapStarInfo, "txtSpoils").Text);

        // Sets the mission's progress on the server, waits until the scripts know it, and opens
        // the panel anew. The panel is closed first so that the final wait can't be met by the old
        // one.
        void OpenMission(int beatenLevel)
        {
            UIManagerCS.Instance.Close(PanelIdEnum.MapStarInfo);
            lobby.Local.Game.RunUnderLock(() =>
            {
                var player = lobby.Local.Game.Players.All.Single();
                // The first entry must be mission 10001, because the wait below looks for the new
                // values there.
                var missions = player.GetData<S2CGalaxyUpdateMissions>();
                (missions.missionInfo[0].state, missions.missionInfo[0].view) = (1, beatenLevel);
                // The level is both stored and pushed: the server uses its own data, and the
                // client learns only what it is sent. It goes out before the missions, so it has
                // arrived once they have.
                player.GetData<RoleInfo>().level = 8;
                player.Push(ProtoIdDefine.ROLE_UPDATE, new S2CRoleUpdate { level = 8 });
                player.Push(ProtoIdDefine.GALAXY_UPDATE_MISSIONS, missions);
            });
            lobby.WaitUntil(() =>
            {
                // Copies the model's values into a global table, which is what the test can read.
                // This is repeated on each check, since the copy doesn't follow later changes.
                LobbyRig.Run("local won = require('Model/Missions').find(10001) Won = { state = won.state, view = won.view }");
                return LobbyRig.Global("Won").Get<long>("state") == 1 && LobbyRig.Global("Won").Get<long>("view") == beatenLevel;
            });
            LobbyRig.Run("require('Core/Panels').open(PanelIdEnum.MapStarInfo, 10001)");
            lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.MapStarInfo));
        }
    }

    /// <summary>The galaxies of the Reprisal can be won only once.</summary>
    [Fact]
    public void StarMapSuggestsStrongerEnemiesAfterTheReprisal()
    {
        // Pretends that no ordinary mission is left and that the first mission is the next
        // challenge. Campaign.count returns the galaxies won and their total: 1 of 2 at first, and
        // 2 of 2 once WonGalaxies is set.
        LobbyRig.Run("""
            local Missions, Campaign = require("Model/Missions"), require("Model/Campaign")
            Missions.next = function() end
            Missions.nextChallenge = function() return Missions.all()[1] end
            Campaign.count = function() return WonGalaxies or 1, 2 end
            """);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Map));
        var (button, title) = (Find<ButtonCus>("btnNext"), Find<TextCus>("txtNext"));
        // With a galaxy left to win, the button leads to the Reprisal, has the same caption as
        // btnReprisal, and shows no title.
        Assert.Equal((Find<ButtonCus>("btnReprisal").Caption, false), (button.Caption, title.Owner.Active));

        // The event alone must update the open panel; it isn't opened again. So the widgets found
        // above remain valid.
        LobbyRig.Run("WonGalaxies = 2 require('Core/Events').raise('campaign')");
        Assert.Equal(("启航", "再次出战", true), (button.Caption, title.Text, title.Owner.Active));

        static T Find<T>(string name) where T : class => LobbyRig.Find<T>(PanelIdEnum.Map, name);
    }

    /// <summary>When a dungeon has closed, the map panel is opened again while it is still open.</summary>
    [Fact]
    public void ReopenedMapKeepsNoOldMarks()
    {
        // The first call opens the map, the second opens it again while it is open. Marks left
        // over from the first time would make the second count larger.
        Assert.Equal(CountMarks(), CountMarks());

        int CountMarks()
        {
            UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
            lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Map) && CSharpCallLuaPort.Instance.IsCurScenePrepaired());
            lobby.Run(0.1f);
            return LobbyRig.Find<Transform>(PanelIdEnum.Map, "Marks").ChildCount;
        }
    }

    /// <summary>The camera moves in the map's first frames. The panel slides in, which may shift names by some units.</summary>
    [Fact]
    public void NamesOnTheStarMapNeverLeaveTheirPlanets()
    {
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
        var marks = LobbyRig.Find<Transform>(PanelIdEnum.Map, "Marks");
        // Measuring starts as soon as there are marks, because the first frames are the ones in
        // which the camera moves.
        lobby.WaitUntil(() => marks.ChildCount > 1);
        for (var frame = 0; frame < 5; frame++)
        {
            // Compares each name with its planet's point on the screen, converted to the units of
            // the Marks object. The larger of the two axis distances counts, not the diagonal: 3
            // across and 4 down give 4. The farthest name decides for the frame.
            LobbyRig.Run("""
                local Chart, Map = require "Module/Map/Chart", require "Module/Map/Map"
                Farthest = { distance = 0 }
                for id, mark in pairs(Map.marks) do
                  local name, planet = mark.rectTransform.AnchoredPosition, Map.ui.Marks:ScreenToUnits(Chart.pointOf(id))
                  Farthest.distance = math.max(Farthest.distance, math.abs(name.x - planet.x), math.abs(name.y - planet.y))
                end
                """);
            Assert.InRange(LobbyRig.Global("Farthest").Get<double>("distance"), 0.0, 20.0);
            lobby.Run(0.02f);
        }
    }

    /// <summary>
    /// A running expedition changes the text beside the dungeon button. The text must stay changed
    /// when the map is reopened, and return to the default when the run ends.
    /// </summary>
    [Fact]
    public void ReopenedMapRestoresItsDefaultText()
    {
        var defaultText = OpenMapAndGetText();
        // The run is set only in the client's model, without any event, so the text can change
        // only through the opening of the map.
        LobbyRig.Run("""
            local expedition = require("Model/Expedition")
            expedition.run = { dungeonDefineId = expedition.all()[1].dungeonId }
            """);
        Assert.NotEqual(defaultText, OpenMapAndGetText());
        Assert.NotEqual(defaultText, OpenMapAndGetText());
        // The map stays open here, and the text is read without a wait. The handler of the event
        // must therefore update it at once.
        LobbyRig.Run("require('Model/Expedition').run = nil require('Core/Events').raise('expedition')");
        Assert.Equal(defaultText, GetDungeonText());

        static string GetDungeonText() =>
            LobbyRig.Find<Transform>(PanelIdEnum.Map, "btnDungeons").Find("About")!.GetComponent<TextCus>()!.Text;

        string OpenMapAndGetText()
        {
            UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
            lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Map) && CSharpCallLuaPort.Instance.IsCurScenePrepaired());
            return GetDungeonText();
        }
    }
}
