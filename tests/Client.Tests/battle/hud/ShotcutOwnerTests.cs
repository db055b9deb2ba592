/*
 * Checks which name, number and colour ShotcutOwner derives for a ship of the player and one of an
 * ally. The callback passed to the rig changes the second ship's owner and camp, so Enemy stands
 * for the ally.
 */
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>Labels of own and allied ships in the ship list, for battles with two players on one side.</summary>
public sealed class ShotcutOwnerTests
{
    private const long Ally = 8;

    [Fact]
    public void AlliedShipsShowTheirPlayersName()
    {
        using var rig = new JudgeRig(static fight =>
        {
            fight.fightType = FightType.Multiverse;
            var ally = BattleRig.NewPlayer(Ally, CampId.FriendPlayer);
            ally.@base!.roleName = "Wing";
            fight.player.Add(ally);
            (fight.ship[1].@base!.ownerId, fight.ship[1].@base!.campId) = (Ally, (int)CampId.FriendPlayer);
        });
        var (own, other) = (new ShotcutOwner(rig.Own), new ShotcutOwner(rig.Enemy));
        Assert.Equal((false, rig.Own.SpaceshipRData.m_shipName, "1P"), (own.IsAlly, own.Name, own.Number));
        // The name comes from the ally's roleName, and no number is given.
        Assert.Equal((true, "Wing", ""), (other.IsAlly, other.Name, other.Number));
        Assert.Equal(BattleDefine.SPShotcutItemNameColor, other.NameColor);
    }
}
