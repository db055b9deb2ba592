using FleetEngine;

namespace FleetClient;

/// <summary>Breaks an asteroid.</summary>
public sealed class AeroliteDemolitionMC : DemolitionMC
{
    [Authored]
    public CollisionMC? m_collisionMC { get; set; }

    /// <param name="owner">The asteroid in the scene; none for a rock that belongs to no battle.</param>
    public override void Init(object? owner)
    {
        var element = owner as Element;
        scale = (element?.RootTran ?? Transform).LocalScale.X;
        demoName = NameOf(element?.m_elementRData.m_skillRN ?? Name);
        resType = ResPathTypeEnum.DemolitionElement;
        base.Init(owner);
    }
}
