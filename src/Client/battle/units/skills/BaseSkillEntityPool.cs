/*
 * Keeps one pool of projectiles per render id, so that an entity is reused only for the same
 * visuals. Get creates the pool of an id on first use, and the caller must then run InitFirst,
 * which stores the render data that Release reads to find the pool again. Unused entities wait
 * under this pool's own root object.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Object pools of projectiles that can be hit, by their visual data.</summary>
public sealed class BaseSkillEntityPool : BaseSingleton<BaseSkillEntityPool>
{
    private readonly Dictionary<int, ObjectPool<BaseSkillEntity, int>> poolsByRenderId = [];
    private bool isRecycle = true;
    private Transform? rootTran;

    /// <param name="isRecycle">False to destroy projectiles instead of reusing them.</param>
    public void Init(bool isRecycle, Transform? parent)
    {
        this.isRecycle = isRecycle;
        rootTran = RootObject.Create(nameof(BaseSkillEntityPool), parent).Transform;
    }

    public BaseSkillEntity Get(DeviceSkillRenderRData deviceSkillRenderRData)
    {
        var renderId = deviceSkillRenderRData.m_skillRenderId;
        if (!poolsByRenderId.TryGetValue(renderId, out var pool))
        {
            poolsByRenderId[renderId] = pool = new ObjectPool<BaseSkillEntity, int>();
            pool.Init(nameof(BaseSkillEntityPool), onRelease: Store, onDestroy: DestroyAll);
        }

        return pool.Get(0);
    }

    public void Release(BaseSkillEntity entity)
    {
        // Entities are destroyed instead when recycling is off, the client isn't initialized, or
        // the entity has no render data, as before its first InitFirst.
        if (isRecycle && ClientState.IsInitialized && entity.m_deviceSkillRenderRData is { } renderData)
        {
            poolsByRenderId.GetValueOrDefault(renderData.m_skillRenderId)?.Release(entity);
        }
        else
        {
            entity.Destroy();
        }
    }

    public override void Destroy()
    {
        foreach (var pool in poolsByRenderId.Values)
        {
            pool.Destroy();
        }

        poolsByRenderId.Clear();
        EngineObject.Destroy(rootTran?.Owner);
        (rootTran, isRecycle) = (null, true);
    }

    private void Store(BaseSkillEntity entity)
    {
        // Recycle keeps the render data and owner; the next InitFirst overwrites both.
        entity.Recycle();
        entity.RootTran?.SetParent(rootTran);
    }

    private static void DestroyAll(Stack<BaseSkillEntity> entities)
    {
        foreach (var entity in entities)
        {
            entity.Destroy();
        }
    }
}
