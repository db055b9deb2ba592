using FleetClient.Tests.Lobby;
using FleetEngine;

namespace FleetClient.Tests.Battles;

/// <summary>From the lobby into battles and back, with the content's own scripts and the local server.</summary>
public sealed class BattleRoundTests : IDisposable
{
    private readonly LobbyRig lobby = new();

    public void Dispose()
    {
        // Some ships have no model for battles yet; the battle goes on without them.
        while (lobby.TakeError("can not find model"))
        {
        }

        lobby.Dispose();
    }

    [Fact]
    public void APlayerFightsAgainAndAgainAndNothingIsLeftOver()
    {
        Fight();
        var before = Count();
        Fight();
        Fight();
        Assert.Equal(before, Count());
    }

    private static (int Objects, int Tweens) Count()
    {
        var all = new List<Transform>();
        SceneObject.FindComponents(all);
        return (all.Count, Tweens.Count);
    }

    private void Fight()
    {
        LobbyRig.Run("require('Module/Battle/Sortie').fight(10001, 2)");
        lobby.Until(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting));
        Assert.True(BattleLoadManager.Instance.IsEnterBattle());
        ProcessorManager.Instance.C2SFightOver();
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.Settlement));
        LobbyRig.Find<ButtonCus>(PanelIdEnum.Settlement, "btnBack").Click();
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.Map) && !UIManagerBase.Instance.IsOpenLoading());
        Assert.False(BattleManager.Instance.IsInit || BattleManager.Instance.IsEnterBattle);
    }
}
