/*
 * Checks for which players the local client runs the ships: its own, the computer's (id 0) and
 * those of another player (id 8). Each test starts a fight through Begin, may then feed master
 * messages to BattlePlayerManager, and compares the three answers of GetTrustedPlayers. The
 * manager is a singleton, so Dispose destroys it before the rig goes.
 */
using PB;
using static FleetClient.Tests.Battles.BattleRig;

namespace FleetClient.Tests.Battles;

/// <summary>Which ships a client controls in a battle.</summary>
public sealed class BattlePlayerTests : IDisposable
{
    private const long Other = 8;
    private const long ComputerId = 0;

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
            fight.player.Add(CreatePlayer(Other, CampId.EnemyPlayer));
        });
        Assert.Equal((true, true, false), GetTrustedPlayers());
        Assert.False(Players.HasPlayerLeft());
        // The local player is master and player 8 has left, so the third answer turns true: the
        // master takes over the ships of absent players.
        Players.UpdateMasterData(new Master { masterId = LocalPlayerId, offlineId = { Other, 99 } });
        Assert.Equal((true, true, true), GetTrustedPlayers());
        Assert.True(Players.HasPlayerLeft());
        // Being listed as offline doesn't stop player 8 from being master. The local client then
        // keeps just its own ships and loses the computer's.
        Players.UpdateMasterData(new Master { masterId = Other, offlineId = { Other } });
        Assert.Equal((true, false, false), GetTrustedPlayers());
        // The computer counts as offline whatever is assigned, which lets the master run its
        // ships.
        Players.GetBattlePlayer(ComputerId)!.IsOffline = false;
        Assert.True(Players.GetBattlePlayer(ComputerId)!.IsOffline);
        Assert.Equal(2, Players.GetBattlePlayerCount(2));
    }

    [Fact]
    public void PlayerOfOfflineBattleIsAlwaysMaster()
    {
        // Id 99 isn't the local player, yet a battle that isn't online only logs the mismatch and
        // trusts the client with everything.
        Begin(static fight => fight.master!.masterId = 99);
        rig.Host.ExpectError("Master error : masterId(99) : offlineId() : (True)");
        Assert.Equal((true, true, true), GetTrustedPlayers());
        Assert.False(Players.GetBattlePlayer(LocalPlayerId)!.IsOffline);

        Begin(static fight => fight.master = null);
        rig.Host.ExpectError("master == null");
        Assert.True(Players.IsMaster);

        // The master of the previous battle doesn't count for the next one.
        Begin(static fight => (fight.master, fight.nettingMode) = (null, (int)BattleNetTypeEnum.OnLine));
        rig.Host.ExpectError("master == null");
        Assert.False(Players.IsMaster);
    }

    private static void Begin(Action<S2CFightEnter> configureFight)
    {
        // A test may call this repeatedly, so the state of the last battle is dropped first. Init
        // comes last, when the configured fight has been entered.
        Players.Destroy();
        var fight = CreateFight();
        configureFight(fight);
        Enter(fight);
        Players.Init();
    }

    private static (bool Me, bool Computer, bool Other) GetTrustedPlayers() =>
        (Players.IsTrustLocal(LocalPlayerId), Players.IsTrustLocal(ComputerId), Players.IsTrustLocal(Other));
}
