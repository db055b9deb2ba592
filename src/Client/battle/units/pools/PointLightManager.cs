/*
 * Keeps one root object to which lights are attached. Init has to run before Add, and further
 * calls do nothing until Destroy clears the flag.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Parent object for active lights of hits.</summary>
public sealed class PointLightManager : BaseManager<PointLightManager>
{
    public void Init(Transform? parent)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(PointLightManager), parent);
            m_isInit = true;
        }
    }

    public void Add(SceneObject sceneObject) => sceneObject.Transform.SetParent(m_rootTran);

    public override void Destroy()
    {
        DestroyRootGO();
        m_isInit = false;
    }
}
