/*
 * Gives the pool a factory that allocates arrays of 100 colliders, so Get returns that length
 * whatever the query needs.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Pool of arrays for overlap queries.</summary>
public sealed class CollidersPool : BattlePool<CollidersPool, Collider[]>
{
    private const int ArrayLength = 100;

    public override void Init() => m_objectPool.Init(nameof(CollidersPool), static _ => new Collider[ArrayLength]);

    public Collider[] Get() => m_objectPool.Get(0);
}
