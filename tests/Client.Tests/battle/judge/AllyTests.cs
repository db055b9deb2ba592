using PB;

namespace FleetClient.Tests.Battles;

public sealed class AllyTests
{
    /// <summary>Otherwise the player couldn't leave before the end of the ally's fight.</summary>
    [Fact]
    public void AllyRetreatsWhenThePlayerHasNoShipsLeft()
    {
        using var rig = new JudgeRig(static fight =>
        {
            const long Ally = 8;
            fight.fightType = FightType.Multiverse;
            fight.player.Add(BattleRig.NewPlayer(Ally, CampId.FriendPlayer));
            (fight.ship[1].@base!.ownerId, fight.ship[1].@base!.campId) = (Ally, (int)CampId.FriendPlayer);
        });
        rig.Own.ChangeState(SpaceshipStateIdEnum.RetreatSuccess, true);
        SPManager.Instance.Retreat(rig.Own.m_campId);
        Assert.True(rig.Own.IsInState(SpaceshipStateIdEnum.RetreatSuccess));
        Assert.True(rig.Enemy.IsInState(SpaceshipStateIdEnum.Retreating));
    }
}
