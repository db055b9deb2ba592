using PB;

namespace FleetClient;

/// <summary>The ship that stands for a fleet on an inner map.</summary>
public sealed class DSpaceship(DFleet owner, DungeonShip ship) : BaseDEntity(ship.entityId, MapEntityType.SPACESHIP)
{
    public DFleet m_ownerDF { get; } = owner;

    public int m_dFleetEI { get; } = owner.m_entityId;
}
