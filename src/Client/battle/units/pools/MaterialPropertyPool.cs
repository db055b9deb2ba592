using FleetEngine;

namespace FleetClient;

/// <summary>Pool of property blocks, which override material values of a renderer.</summary>
public sealed class MaterialPropertyPool : BattlePool<MaterialPropertyPool, PropertyBlock>
{
    public PropertyBlock Get() => m_objectPool.Get(0);
}
