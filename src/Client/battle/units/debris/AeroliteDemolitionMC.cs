using FleetEngine;

namespace FleetClient;

/// <summary>Replaces an asteroid by its fragments.</summary>
public sealed class AeroliteDemolitionMC : DemolitionMC
{
    [Authored]
    public CollisionMC? m_collisionMC { get; set; }

    /// <param name="owner">The asteroid's entity in the scene. Null for asteroids outside battles.</param>
    public override void Init(object? owner)
    {
        var element = owner as Element;
        scale = (element?.RootTran ?? Transform).LocalScale.X;
        demoName = GetFragmentName(element?.m_elementRData.m_skillRN ?? Name);
        resType = ResPathTypeEnum.DemolitionElement;
        base.Init(owner);
    }
}
