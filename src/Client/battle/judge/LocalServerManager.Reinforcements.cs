using PB;

namespace FleetClient;

// Adds reinforcements to the battle.
public sealed partial class LocalServerManager
{
    private readonly ReusedMessage<S2CFightShowEntities> arrivalReplies = new(static () => new());

    /// <summary>Announces the ships of a group in the enemy plan, except those already present.</summary>
    public void S2CNpcSPEquip(int groundId)
    {
        var reply = arrivalReplies.Get();
        reply.entityVisibility.Clear();
        foreach (var enemy in BattleRDataManager.Instance.m_battleRData?.m_bERDataDicByGI?.GetValueOrDefault(groundId) ?? [])
        {
            // m_spaceshipRData is null if the battle's message doesn't contain the ship.
            if (enemy.m_spaceshipRData is { m_isVisible: false } ship)
            {
                reply.entityVisibility.Add(new EntityVisibility
                {
                    entityId = ship.m_entityId, entityType = EntityType.Orv_Spaceship, visible = true,
                });
            }
        }

        if (reply.entityVisibility.Count > 0)
        {
            JudgeEvents.EntitiesShown.Raise(reply);
        }

        arrivalReplies.Release(reply);
    }
}
