using FleetEngine;

namespace FleetClient;

/// <summary>Object pools of lights for hits, by template name, which is also the name of the objects.</summary>
public sealed class PointLightPool : BaseSingleton<PointLightPool>
{
    private readonly Dictionary<string, Stack<SceneObject>> unusedLights = [];
    private Transform? rootTran;

    public void Init(Transform? root) => rootTran ??= RootObject.Create(nameof(PointLightPool), root).Transform;

    /// <summary>Takes a light from the pool, or creates one. Null if there is no such template or no battle.</summary>
    public SceneObject? Get(string resName)
    {
        if (rootTran is null)
        {
            return null;
        }

        if (!unusedLights.TryGetValue(resName, out var lights))
        {
            unusedLights[resName] = lights = new Stack<SceneObject>();
        }

        return lights.TryPop(out var light) ? light
            : BattleResManager.Instance.GetResGOInstanceByRN(resName, ResPathTypeEnum.BattleSkill);
    }

    public void Release(SceneObject sceneObject)
    {
        if (unusedLights.TryGetValue(sceneObject.Name, out var lights))
        {
            sceneObject.Active = false;
            sceneObject.Transform.SetParent(rootTran);
            lights.Push(sceneObject);
        }
    }

    public override void Destroy()
    {
        unusedLights.Clear();
        EngineObject.Destroy(rootTran?.Owner);
        rootTran = null;
    }
}
