/*
 * Sets up a battle with two players on one side and reads the ship list labels from it. The
 * callback edits the fight data, handing the second ship to the ally, so the rig's Enemy is a
 * friendly ship here.
 */
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>Labels of own and allied ships in the ship list, for battles with two players on one side.</summary>
public sealed class ShotcutOwnerLabelTests
{
    private const long AllyId = 8;

    [Fact]
    public void AlliedShipsShowTheirPlayersName()
    {
        using var rig = new JudgeRig(static fight =>
        {
            fight.fightType = FightType.Multiverse;
            var ally = BattleRig.CreatePlayer(AllyId, CampId.FriendPlayer);
            ally.@base!.roleName = "Wing";
            fight.player.Add(ally);
            (fight.ship[1].@base!.ownerId, fight.ship[1].@base!.campId) = (AllyId, (int)CampId.FriendPlayer);
        });
        var (playerLabel, allyLabel) = (new ShotcutOwnerLabel(rig.Own), new ShotcutOwnerLabel(rig.Enemy));
        Assert.Equal(
            (false, rig.Own.SpaceshipRData.m_shipName, "1P"), (playerLabel.IsAlly, playerLabel.Name, playerLabel.Number));
        // An allied ship takes its player's role name instead of a ship name, and its number is
        // empty.
        Assert.Equal((true, "Wing", ""), (allyLabel.IsAlly, allyLabel.Name, allyLabel.Number));
        Assert.Equal(BattleDefine.SPShotcutItemNameColor, allyLabel.NameColor);
    }
}
