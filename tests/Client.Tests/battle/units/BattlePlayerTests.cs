using PB;
using static FleetClient.Tests.Battles.BattleRig;

namespace FleetClient.Tests.Battles;

/// <summary>Which ships a client controls in a battle.</summary>
public sealed class BattlePlayerTests : IDisposable
{
    private const long Other = 8;
    private const long Computer = 0;

    private readonly BattleRig rig = new();

    private static BattlePlayerManager Players => BattlePlayerManager.Instance;

    public void Dispose()
    {
        Players.Destroy();
        rig.Dispose();
    }

    [Fact]
    public void MasterControlsShipsOfOfflinePlayers()
    {
        Begin(fight =>
        {
            fight.nettingMode = (int)BattleNetTypeEnum.OnLine;
            fight.player.Add(NewPlayer(Other, CampId.EnemyPlayer));
        });
        Assert.Equal((true, true, false), Trust());
        Assert.False(Players.HasPlayerLeft());
        Players.UpdateMasterData(new Master { masterId = Me, offlineId = { Other, 99 } });
        Assert.Equal((true, true, true), Trust());
        Assert.True(Players.HasPlayerLeft());
        Players.UpdateMasterData(new Master { masterId = Other, offlineId = { Other } });
        Assert.Equal((true, false, false), Trust());
        Players.GetBattlePlayer(Computer)!.IsOffline = false;
        Assert.True(Players.GetBattlePlayer(Computer)!.IsOffline);
        Assert.Equal(2, Players.GetBattlePlayerCount(2));
    }

    [Fact]
    public void PlayerOfOfflineBattleIsAlwaysMaster()
    {
        Begin(static fight => fight.master!.masterId = 99);
        rig.Host.ExpectError("Master error : masterId(99) : offlineId() : (True)");
        Assert.Equal((true, true, true), Trust());
        Assert.False(Players.GetBattlePlayer(Me)!.IsOffline);

        Begin(static fight => fight.master = null);
        rig.Host.ExpectError("master == null");
        Assert.True(Players.IsMaster);

        // The master of the previous battle doesn't count for the next one.
        Begin(static fight => (fight.master, fight.nettingMode) = (null, (int)BattleNetTypeEnum.OnLine));
        rig.Host.ExpectError("master == null");
        Assert.False(Players.IsMaster);
    }

    private static void Begin(Action<S2CFightEnter> change)
    {
        Players.Destroy();
        var fight = NewFight();
        change(fight);
        Enter(fight);
        Players.Init();
    }

    private static (bool Me, bool Computer, bool Other) Trust() =>
        (Players.IsTrustLocal(Me), Players.IsTrustLocal(Computer), Players.IsTrustLocal(Other));
}
