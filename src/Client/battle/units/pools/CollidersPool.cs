using FleetEngine;

namespace FleetClient;

/// <summary>Pool of arrays for overlap queries.</summary>
public sealed class CollidersPool : BattlePool<CollidersPool, Collider[]>
{
    private const int objectNum = 100;

    public override void Init() => m_objectPool.Init(nameof(CollidersPool), static _ => new Collider[objectNum]);

    public Collider[] Get() => m_objectPool.Get(0);
}
