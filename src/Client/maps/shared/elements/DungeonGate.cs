using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>A gate through which fleets enter and leave the map.</summary>
public sealed class DungeonGate(SceneObject rootGO, DungeonMapElement record, DungeonElement config)
    : DungeonElementBase(rootGO, record, config, MapEntityType.GATE)
{
    /// <summary>True if the player's fleets enter here.</summary>
    public bool m_isOwnerGate { get; private set; } = record.entityId == DungeonRDataManager.Instance.m_birthEntityId;

    public override void Destroy()
    {
        base.Destroy();
        m_isOwnerGate = false;
    }
}
