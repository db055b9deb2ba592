/*
 * Takes scale, template name and resource type from the ship given to Init, ready for the
 * inherited OnDemolition to fetch the fragments.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Replaces a ship's hull by its fragments.</summary>
public sealed class SPDemolitionMC : DemolitionMC
{
    public override void Init(object? owner)
    {
        // With any other owner demoName keeps its value, at first empty, and while it is empty
        // OnDemolition does nothing.
        if (owner is Spaceship ship)
        {
            scale = Transform.LocalScale.X;
            demoName = GetFragmentName(ship.SpaceshipRData.m_modelRN);
            resType = ResPathTypeEnum.DemolitionSpaceship;
        }

        base.Init(owner);
    }
}
