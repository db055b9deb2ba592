/*
 * Gives the pool a factory that allocates arrays of 20 hits, so Get returns that length for any
 * query.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Pool of arrays for raycasts.</summary>
public sealed class RaycastHitsPool : BattlePool<RaycastHitsPool, RayHit[]>
{
    private const int ArrayLength = 20;

    public override void Init() => m_objectPool.Init(nameof(RaycastHitsPool), static _ => new RayHit[ArrayLength]);

    public RayHit[] Get() => m_objectPool.Get(0);
}
