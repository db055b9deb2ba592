using FleetEngine;

namespace FleetClient;

/// <summary>Sets of values that a renderer puts before those of its material.</summary>
public sealed class MaterialPropertyPool : BattlePool<MaterialPropertyPool, PropertyBlock>
{
    public PropertyBlock Get() => m_objectPool.Get(0);
}
