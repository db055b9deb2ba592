using FleetEngine;

namespace FleetClient;

/// <summary>Buffers for what is around a place.</summary>
public sealed class CollidersPool : BattlePool<CollidersPool, Collider[]>
{
    private const int m_objectNum = 100;

    public override void Init() => m_objectPool.Init(nameof(CollidersPool), static _ => new Collider[m_objectNum]);

    public Collider[] Get() => m_objectPool.Get(0);
}
