using PB;

namespace FleetClient;

// Who comes later.
public sealed partial class LocalServerManager
{
    private readonly ReusedMessage<S2CFightShowEntities> arrivals = new(static () => new());

    /// <summary>Brings in a group of the enemy plan. Those that are there already are left out.</summary>
    public void S2CNpcSPEquip(int groundId)
    {
        var answer = arrivals.Take();
        answer.entityVisibility.Clear();
        foreach (var enemy in BattleRDataManager.Instance.m_battleRData?.m_bERDataDicByGI?.GetValueOrDefault(groundId) ?? [])
        {
            // The message may have left out a ship of the plan.
            if (enemy.m_spaceshipRData is { m_isVisible: false } ship)
            {
                answer.entityVisibility.Add(new EntityVisibility
                {
                    entityId = ship.m_entityId, entityType = EntityType.Orv_Spaceship, visible = true,
                });
            }
        }

        if (answer.entityVisibility.Count > 0)
        {
            JudgeEvents.EntitiesShown.Raise(answer);
        }

        arrivals.GiveBack(answer);
    }
}
