using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>Fleets come and go through gates.</summary>
public sealed class DungeonGate(SceneObject rootGO, DungeonMapElement record, DungeonElement config)
    : DungeonElementBase(rootGO, record, config, MapEntityType.GATE)
{
    /// <summary>Whether the player's own fleets come out of it.</summary>
    public bool m_isOwnerGate { get; private set; } = record.entityId == DungeonRDataManager.Instance.m_birthEntityId;

    public override void Destroy()
    {
        base.Destroy();
        m_isOwnerGate = false;
    }
}
