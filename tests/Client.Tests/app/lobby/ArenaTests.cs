/*
 * Drives the arena panel in the real lobby through LobbyRig: leaving it for a battle, going back,
 * and searching for an opponent. Panels open and close over several frames, so each step waits
 * until a panel or object has reached the expected state before the next button is pressed.
 */
using FleetEngine;
using static FleetClient.Tests.Lobby.LobbyRig;

namespace FleetClient.Tests.Lobby;

/// <summary>The arena panel.</summary>
public sealed class ArenaTests : IDisposable
{
    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    /// <summary>The arena panel covers the whole screen and would hide a battle that was started from it.</summary>
    [Theory]
    [InlineData(PanelIdEnum.Home)]
    [InlineData(PanelIdEnum.Map)]
    public void BattleClosesTheArenaPanel(PanelIdEnum panel)
    {
        UIManagerCS.Instance.OpenLua((int)panel, []);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Arena, []);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Arena));

        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.ArenaLoading, []);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Battle, ["Assets/Res/Scene/Dock_001_Sce.scene"]);
        // The panel's controller may be gone or just inactive; both count as closed.
        lobby.WaitUntil(static () => UIManagerBase.Instance.GetPanelCtrl((int)PanelIdEnum.Arena) is not { IsActve: true });
        lobby.WaitUntil(CSharpCallLuaPort.Instance.IsCurScenePrepaired);
        // The loading panel must outlast the arena panel, as it belongs to the battle that is
        // starting.
        Assert.True(LobbyRig.IsShown(PanelIdEnum.ArenaLoading));
    }

    /// <summary>After a fight, the client opens the star map behind the arena.</summary>
    [Fact]
    public void ArenaAlwaysLeadsBackToTheHomeScreen()
    {
        // The map lies behind the arena here, so simply closing the arena would lead to the wrong
        // panel.
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Arena, []);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Arena));
        Press(PanelIdEnum.Arena, "btnBack");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Home));
    }

    [Fact]
    public void StoppedSearchCanBeStartedAgain()
    {
        UIManagerCS.Instance.Open(PanelIdEnum.Arena, isAsync: false);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Arena));
        // The second search shows that stopping left nothing behind that blocks a new one.
        foreach (var (button, isSearching) in new[] { ("btnSearch", true), ("btnStop", false), ("btnSearch", true) })
        {
            Press(PanelIdEnum.Arena, button);
            lobby.WaitUntil(() => LobbyRig.Find<UiRect>(PanelIdEnum.Arena, "Searching").Owner.Active == isSearching);
            lobby.Run(0.6f); // the buttons ignore a double click
        }
    }
}
