/*
 * Runs on a timer that its owner advances through Update. The flash starts in the constructor, the
 * copy is hidden partway through, and IsNeedDestroy then tells the owner to call Destroy, which
 * removes both objects.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>A copy of a fleet that has left the map. Disappears with a flash.</summary>
public sealed class DungeonPerform
{
    private const float PERFORM_END_TIMES = 1.5f;
    /// <summary>
    /// Less than PERFORM_END_TIMES, so the flash outlasts the copy by 0.9.
    /// </summary>
    private const float HIDE_FLEET_TIMES = 0.6f;
    private const float VFX_SCALE_FACTOR = 15f;

    private readonly SceneObject fleetGO;
    private readonly SceneObject? m_vfxGo;
    private float m_tick_times;

    /// <param name="fleetGO">Copy of the fleet's object; destroyed at the end.</param>
    /// <param name="parentTran">Parent of the flash.</param>
    public DungeonPerform(SceneObject fleetGO, Transform? parentTran)
    {
        this.fleetGO = fleetGO;
        fleetGO.Active = true;
        foreach (var collider in fleetGO.GetComponentsInChildren<Collider>())
        {
            // Keeps the copy from being hit in place of a real fleet.
            collider.Enabled = false;
        }

        m_vfxGo = DungeonResManager.Instance.GetResGOInstanceByRN(
            "Home_Shinning_01_Pre", ResPathTypeEnum.HomeMisc, isFoe: false);
        // Without the prefab there is no flash, but the copy is still hidden and removed on time.
        if (m_vfxGo is not null)
        {
            TransformUtil.SetParent(m_vfxGo.Transform, parentTran);
            TransformUtil.SetLayer(m_vfxGo.Transform, Define.LayerIntBattle);
            m_vfxGo.Transform.LocalScale = new Vector3(VFX_SCALE_FACTOR);
            // Set after parenting, so the flash ends up at the copy's world position wherever the
            // parent is.
            m_vfxGo.Transform.Position = fleetGO.Transform.Position;
        }
    }

    public bool IsNeedDestroy => m_tick_times >= PERFORM_END_TIMES;

    public void Update(float deltaTime)
    {
        m_tick_times += deltaTime;
        if (m_tick_times >= HIDE_FLEET_TIMES)
        {
            fleetGO.Active = false;
        }
    }

    public void Destroy()
    {
        EngineObject.Destroy(fleetGO);
        EngineObject.Destroy(m_vfxGo);
    }
}
