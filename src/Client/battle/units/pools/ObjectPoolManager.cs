using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Begins and ends the pools of a battle, in their fixed order, and lends lists for paths.</summary>
public sealed class ObjectPoolManager : BaseManager<ObjectPoolManager>
{
    private static readonly Vector3 OutOfSight = new(0, 10000, 0);

    private CusListPool<PathPoint> pathPointListPool = new();

    /// <param name="isRecycle">Whether shots that can be hit are used again.</param>
    public void Init(Transform? parent, bool isRecycle)
    {
        CreateRootGO(nameof(ObjectPoolManager), parent);
        m_rootTran!.LocalPosition = OutOfSight;
        RaycastHitsPool.Instance.Init();
        CollidersPool.Instance.Init();
        PathPointPool.Instance.Init();
        BaseSkillEntityPool.Instance.Init(isRecycle, m_rootTran);
        MaterialPropertyPool.Instance.Init();
        DamageDataPool.Instance.Init();
        DemolitionPool.Instance.Init(m_rootTran);
        PointLightPool.Instance.Init(m_rootTran);
        ParticleEffectPool.Instance.Init(m_rootTran);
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

    /// <summary>An empty list with room for so many points.</summary>
    public List<PathPoint> GetPathPointList(int capacity) => pathPointListPool.Get(capacity);

    public void ReleasePathPointList(List<PathPoint> list)
    {
        list.Clear();
        pathPointListPool.Release(list);
    }
}
