using FleetEngine;

namespace FleetClient.Tests.Lobby;

/// <summary>The content's own lobby against the local server.</summary>
public sealed class LobbyTests : IDisposable
{
    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    /// <summary>A script's mistake and a widget that a template lacks are errors in the log, which fail this.</summary>
    [Fact]
    public void EveryPanelOfTheScriptsOpensAndCloses()
    {
        foreach (var id in LobbyRig.Panels.ToList())
        {
            UIManagerCS.Instance.Open(id, isAsync: false);
            lobby.Until(() => LobbyRig.IsShown(id));
            UIManagerCS.Instance.Close(id);
            lobby.Until(() => UIManagerBase.Instance.GetPanelCtrl(id) is not { IsActve: true });
        }
    }

    [Fact]
    public void HomeShowsThePlayersOwnFleetAndMoney()
    {
        lobby.Until(static () => SceneObject.Find("Scene/Fleet/Place3")?.Transform.ChildCount == 1);
        lobby.Until(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Home, "txtAlloy").Text == "2000");
        Assert.Equal(0, SceneObject.Find("Scene/Fleet/Place4")!.Transform.ChildCount);
        Assert.Equal("启航", LobbyRig.Find<TextCus>(PanelIdEnum.Home, "txtMission").Text);
    }
}
