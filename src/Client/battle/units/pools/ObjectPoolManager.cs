/*
 * Sets up the object pools of a battle under one root object and tears them down again. Init
 * creates the root first, because several pools take it as their parent, and sets the flag last.
 * Destroy does nothing without that flag; otherwise it ends the pools, then the root. In between,
 * callers borrow lists of path points here and give them back through ReleasePathPointList.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Initializes and destroys the pools of a battle in a fixed order. Also pools lists for paths.</summary>
public sealed class ObjectPoolManager : BaseManager<ObjectPoolManager>
{
    private static readonly Vector3 hiddenPosition = new(0, 10000, 0);

    private CusListPool<PathPoint> pathPointListPool = new();

    /// <param name="isRecycle">False to destroy projectiles that can be hit instead of reusing them.</param>
    public void Init(Transform? parent, bool isRecycle)
    {
        CreateRootGO(nameof(ObjectPoolManager), parent);
        m_rootTran!.LocalPosition = hiddenPosition;
        RaycastHitsPool.Instance.Init();
        CollidersPool.Instance.Init();
        PathPointPool.Instance.Init();
        BaseSkillEntityPool.Instance.Init(isRecycle, m_rootTran);
        MaterialPropertyPool.Instance.Init();
        DamageDataPool.Instance.Init();
        DemolitionPool.Instance.Init(m_rootTran);
        PointLightPool.Instance.Init(m_rootTran);
        ParticleEffectPool.Instance.Init(m_rootTran);
        // Takes the place of the list pool that an earlier Destroy ended; the one from the field
        // initializer only serves calls before the first Init.
        pathPointListPool = new CusListPool<PathPoint>();
        BattleTimerWraperPool.Instance.Init();
        BuffRDataPool.Instance.Init();
        m_isInit = true;
    }

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        RaycastHitsPool.Instance.Destroy();
        CollidersPool.Instance.Destroy();
        PathPointPool.Instance.Destroy();
        BaseSkillEntityPool.Instance.Destroy();
        MaterialPropertyPool.Instance.Destroy();
        DamageDataPool.Instance.Destroy();
        DemolitionPool.Instance.Destroy();
        PointLightPool.Instance.Destroy();
        ParticleEffectPool.Instance.Destroy();
        pathPointListPool.Destroy();
        BattleTimerWraperPool.Instance.Destroy();
        BuffEffectPool.Instance.Destroy();
        BuffRDataPool.Instance.Destroy();
        DestroyRootGO();
        m_isInit = false;
    }

    /// <summary>Returns an empty list with at least this capacity.</summary>
    public List<PathPoint> GetPathPointList(int capacity) => pathPointListPool.Get(capacity);

    public void ReleasePathPointList(List<PathPoint> list)
    {
        // The pool keeps the items of returned lists, so without this the next GetPathPointList
        // could return a list with old points.
        list.Clear();
        pathPointListPool.Release(list);
    }
}
