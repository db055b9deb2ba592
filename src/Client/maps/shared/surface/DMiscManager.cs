/*
 * Sets up the static surface under one root: Init creates the rings and the ground collider and
 * adapts the scene's light to the map, and Destroy takes the created objects down again. The
 * m_isInit flag makes repeated calls of either harmless and allows another Init after Destroy.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Surface of the map: ground collider, rings and the range of the scene's light.</summary>
public sealed class DMiscManager : BaseManager<DMiscManager>
{
    private const string LightTag = "Light";

    private DMapComp? m_dMapComp;
    private DGroundComp? m_dGroundComp;

    public void Init(Transform parentTran)
    {
        if (m_isInit)
        {
            return;
        }

        CreateRootGO(nameof(DMiscManager), parentTran);
        m_dMapComp = new DMapComp(m_rootTran!);
        m_dGroundComp = new DGroundComp(m_rootTran!);
        // The light is looked up by tag, not created here, so Destroy leaves it and its range
        // alone.
        if (SceneObject.FindWithTag(LightTag)?.GetComponent<Light>() is { } light)
        {
            light.Range = DungeonRDataManager.Instance.GetLightRange();
        }

        m_isInit = true;
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            m_dMapComp?.Destroy();
            m_dGroundComp?.Destroy();
            (m_dMapComp, m_dGroundComp) = (null, null);
            DestroyRootGO();
            m_isInit = false;
        }
    }
}
