using FleetEngine;

namespace FleetClient;

/// <summary>Breaks the hull that it stands on.</summary>
public sealed class SPDemolitionMC : DemolitionMC
{
    public override void Init(object? owner)
    {
        if (owner is Spaceship ship)
        {
            scale = Transform.LocalScale.X;
            demoName = NameOf(ship.SpaceshipRData.m_modelRN);
            resType = ResPathTypeEnum.DemolitionSpaceship;
        }

        base.Init(owner);
    }
}
