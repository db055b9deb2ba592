/*
 * Draws one ring, either an inner one with its own line width or the outer border. InitInner and
 * InitOutter only store the measurements and queue a tick; the ring is loaded, parented and scaled
 * when that tick runs. Destroy cancels the tick and removes whatever has been created, so it can
 * be called before or after the tick.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>A ring on the ground. Created through the tick queue.</summary>
public sealed class DMapCircle
{
    /// <summary>
    /// World units to scale factor: the prefab has a diameter of 100 units, and line widths are given in hundredths.
    /// </summary>
    private const float ScalePerUnit = 0.01f;

    /// <summary>
    /// Kept so that Destroy can pass DelTick the same delegate that was queued. It isn't reset once
    /// the tick has run.
    /// </summary>
    private Action? queuedTick;
    private SceneObject? m_rootGO;
    private Transform? m_parentTran;
    private float m_diameter;
    private float m_lineWidth;

    public void InitInner(Transform parentTran, float diameter, float lineWidth)
    {
        m_lineWidth = lineWidth;
        Wait(parentTran, diameter, TickOnce_Inner);
    }

    public void InitOutter(Transform parentTran, float diameter) => Wait(parentTran, diameter, TickOnce_outter);

    public void TickOnce_Inner()
    {
        Show("DMapCircleInner", DungeonResManager.Instance.GetResGOInstanceByRN(
            "Dungeon_Map_Line_Pre", ResPathTypeEnum.DungeonMisc, isFoe: false));
        // The ring is null if its prefab couldn't be loaded, and then there is nothing to style.
        if (m_rootGO?.GetComponentInChildren<Renderer>() is { } renderer)
        {
            var block = new PropertyBlock();
            // A line width of 5 becomes 0.05 here. The property block sets it for this renderer
            // only, so rings can differ in width.
            block.SetFloat(Define.ShaderPropertyId_LineWidth, m_lineWidth * ScalePerUnit);
            block.SetFloat(Define.ShaderPropertyId_CircleWidth, m_lineWidth * ScalePerUnit);
            renderer.SetPropertyBlock(block);
        }
    }

    public void TickOnce_outter() => Show("DMapCircleOuter", DungeonResManager.Instance.GetResGOInstanceByRN(
        "Dungeon_Map_BorderLine_Pre", ResPathTypeEnum.DungeonMisc, isFoe: false));

    public void Destroy()
    {
        if (queuedTick is not null)
        {
            UpdateTickQueueHandler.DelTick(queuedTick);
        }

        EngineObject.Destroy(m_rootGO);
        (m_rootGO, m_parentTran) = (null, null);
    }

    private void Wait(Transform parentTran, float diameter, Action tick)
    {
        (m_parentTran, m_diameter, this.queuedTick) = (parentTran, diameter, tick);
        UpdateTickQueueHandler.AddTick(this, tick);
    }

    private void Show(string name, SceneObject? ring)
    {
        m_rootGO = ring;
        if (ring is not null)
        {
            ring.Name = name;
            TransformUtil.SetParent(ring.Transform, m_parentTran);
            TransformUtil.SetLayer(ring.Transform, Define.LayerIntBattle);
            // The scale is uniform: a diameter of 250 gives 2.5 on all three axes.
            ring.Transform.LocalScale = new Vector3(m_diameter * ScalePerUnit);
        }
    }
}
