using FleetEngine;

namespace FleetClient;

/// <summary>Keeps shots that can be hit, by what they look like.</summary>
public sealed class BaseSkillEntityPool : BaseSingleton<BaseSkillEntityPool>
{
    private readonly Dictionary<int, ObjectPool<BaseSkillEntity, int>> m_objectPoolDic = [];
    private bool m_isRecycle = true;
    private Transform? m_rootTran;

    /// <param name="isRecycle">Whether they are used again at all.</param>
    public void Init(bool isRecycle, Transform? parent)
    {
        m_isRecycle = isRecycle;
        m_rootTran = RootObject.Create(nameof(BaseSkillEntityPool), parent).Transform;
    }

    public BaseSkillEntity Get(DeviceSkillRenderRData deviceSkillRenderRData)
    {
        var id = deviceSkillRenderRData.m_skillRenderId;
        if (!m_objectPoolDic.TryGetValue(id, out var pool))
        {
            m_objectPoolDic[id] = pool = new ObjectPool<BaseSkillEntity, int>();
            pool.Init(nameof(BaseSkillEntityPool), releaseCB: Store, destroyCB: DestroyAll);
        }

        return pool.Get(0);
    }

    public void Release(BaseSkillEntity entity)
    {
        if (m_isRecycle && ClientState.HaveInit && entity.m_deviceSkillRenderRData is { } render)
        {
            m_objectPoolDic.GetValueOrDefault(render.m_skillRenderId)?.Release(entity);
        }
        else
        {
            entity.Destroy();
        }
    }

    public override void Destroy()
    {
        foreach (var pool in m_objectPoolDic.Values)
        {
            pool.Destroy();
        }

        m_objectPoolDic.Clear();
        EngineObject.Destroy(m_rootTran?.Owner);
        (m_rootTran, m_isRecycle) = (null, true);
    }

    private void Store(BaseSkillEntity entity)
    {
        entity.Recycle();
        entity.RootTran?.SetParent(m_rootTran);
    }

    private static void DestroyAll(Stack<BaseSkillEntity> idle)
    {
        foreach (var entity in idle)
        {
            entity.Destroy();
        }
    }
}
