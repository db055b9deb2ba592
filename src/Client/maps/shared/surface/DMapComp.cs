/*
 * Builds the map's rings under one root object: an inner ring for each usable entry of the
 * template, then the outer border. The rings appear later, when their queued ticks run, so this
 * class keeps them in a list to cancel or destroy them.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Rings of the map's template, and the outer border that fleets can't cross.</summary>
public sealed class DMapComp
{
    private readonly List<DMapCircle> m_dMapCircles = [];
    private SceneObject? m_rootGO;

    public DMapComp(Transform parentTran)
    {
        m_rootGO = new SceneObject(nameof(DMapComp));
        var root = m_rootGO.Transform;
        TransformUtil.SetParent(root, parentTran);
        if (DungeonRDataManager.Instance.m_dungeonTemplateRData is not { } template)
        {
            return;
        }

        foreach (var circle in template.m_circleLine)
        {
            // Entries with fewer than two values are skipped, and values after the second are
            // ignored.
            if (circle is [var diameter, var lineWidth, ..])
            {
                Add().InitInner(root, diameter, lineWidth);
            }
        }

        Add().InitOutter(root, template.m_circleBorderLine);
    }

    public void Destroy()
    {
        // Also cancels ticks still queued, which would otherwise attach rings to the destroyed
        // root.
        m_dMapCircles.ForEach(static circle => circle.Destroy());
        m_dMapCircles.Clear();
        EngineObject.Destroy(m_rootGO);
        m_rootGO = null;
    }

    private DMapCircle Add()
    {
        var circle = new DMapCircle();
        m_dMapCircles.Add(circle);
        return circle;
    }
}
