/*
 * Checks how a simulated ally's ship behaves beside the player's own. The rig's setup adds a
 * second friendly player and gives it the second ship, so rig.Enemy is the ally's ship in these
 * tests. Each test then calls the battle's managers directly and reads the ship states or notes
 * that follow.
 */
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>Simulated ally, whose ships the player can't command.</summary>
public sealed class AllyTests : IDisposable
{
    private readonly JudgeRig rig = new(static fight =>
    {
        const long AllyId = 8;
        fight.fightType = FightType.Multiverse;
        fight.master!.offlineId.Add(AllyId);
        fight.player.Add(BattleRig.CreatePlayer(AllyId, CampId.FriendPlayer));
        fight.player[^1].@base!.roleName = "Wing";
        (fight.ship[1].@base!.ownerId, fight.ship[1].@base!.campId) = (AllyId, (int)CampId.FriendPlayer);
    });

    public void Dispose() => rig.Dispose();

    [Fact]
    public void OnlyAllyUsesTacticalDevicesAutomatically() => Assert.Equal(
        (false, true), (rig.Own.GetIsAutoTriggerTacticalDevice(), rig.Enemy.GetIsAutoTriggerTacticalDevice()));

    /// <summary>Otherwise the player couldn't leave before the end of the ally's fight.</summary>
    [Fact]
    public void AllyRetreatsWhenThePlayerHasNoShipsLeft()
    {
        // The player's ship has already left. The order for the whole camp must not change its
        // state, but must send the ally's ship away.
        rig.Own.ChangeState(SpaceshipStateIdEnum.RetreatSuccess, true);
        SPManager.Instance.Retreat(rig.Own.m_campId);
        Assert.True(rig.Own.IsInState(SpaceshipStateIdEnum.RetreatSuccess));
        Assert.True(rig.Enemy.IsInState(SpaceshipStateIdEnum.Retreating));
    }

    /// <summary>Both fleets may contain ships of the same class.</summary>
    [Fact]
    public void NoteAboutALostShipNamesTheAlly()
    {
        var messages = new List<string>();
        BattleEvents.NoteAdded.Listen(OnNote);
        // The same call is made with the ships swapped. Just the second, with the ally's ship as
        // first argument, may give a note that starts with the ally's name.
        ProcessorManager.Instance.HandleSPDead(rig.Own, rig.Enemy.EntityId);
        ProcessorManager.Instance.HandleSPDead(rig.Enemy, rig.Own.EntityId);
        BattleEvents.NoteAdded.Listen(OnNote, isAdd: false);
        Assert.Equal([false, true], messages.Select(static message => message.StartsWith("Wing", StringComparison.Ordinal)));

        void OnNote(BattleNoteTypeEnum type, string text) => messages.Add(text);
    }
}
