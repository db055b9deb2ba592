using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// A road on the map: a solid line where fleets can fly, otherwise dotted. New roads are drawn with an animation.
/// </summary>
public sealed class LegionMapLine : IMapLine
{
    private static readonly PropertyId tilingXId = PropertyId.FromName("_TilingX");
    private static readonly PropertyId lineProgressId = PropertyId.FromName("_LineGo");

    /// <summary>
    /// Property blocks by number of dots. Shared, because lines with different blocks can't be drawn in one batch.
    /// </summary>
    private static readonly Dictionary<int, PropertyBlock> propertyBlocks = [];

    private readonly LineRenderer? dottedLine;
    private readonly LineRenderer? solidLine;

    /// <param name="root">Instance of the road prefab, which has a dotted and a solid line.</param>
    public LegionMapLine(SceneObject root, LegionMapLineData lineData)
    {
        m_lineData = lineData;
        var lines = new List<LineRenderer>();
        root.GetComponentsInChildren(lines, includeInactive: true);
        if (lines is [var dotted, var solid, ..])
        {
            (dottedLine, solidLine) = (dotted.ScaleLineWidth(), solid.ScaleLineWidth());
            dotted.SetPropertyBlock(GetPropertyBlock(Math.Max(1, (int)MathF.Round(lineData.Length * 0.25f)), progress: 0));
            solid.SetPropertyBlock(GetPropertyBlock(dotCount: 1, progress: 1));
            SetPoints(dotted, lineData.m_Star.m_position, lineData.m_End.m_position);
            SetPoints(solid, lineData.m_Star.m_position, lineData.m_End.m_position);
        }

        CheckState();
    }

    public LegionMapLineData m_lineData { get; }

    /// <summary>Shows the solid or the dotted line. Stays dotted until the road's animation has played.</summary>
    public void CheckState()
    {
        var isSolid = m_lineData.m_unlock
            && !LegionEntranceDataMgr.Instance.IsLineNeedOpenPerform(m_lineData.m_key);
        solidLine?.Owner.Active = isSolid;
        dottedLine?.Owner.Active = !isSolid;
    }

    public void UpdateAnimValue(int fromGalaxyId, float fraction)
    {
        if (solidLine is null)
        {
            return;
        }

        var (from, to) = (m_lineData.m_Star.m_position, m_lineData.m_End.m_position);
        (from, to) = fromGalaxyId == m_lineData.m_Star.m_galaxyId ? (from, to) : (to, from);
        SetPoints(solidLine, from, Maths.Lerp(from, to, fraction));
        solidLine.Owner.Active = true;
        dottedLine?.Owner.Active = fraction < 1f;
    }

    private static void SetPoints(LineRenderer line, Vector3 from, Vector3 to)
    {
        line.PointCount = 2;
        line.SetPoint(0, from);
        line.SetPoint(1, to);
    }

    private static PropertyBlock GetPropertyBlock(int dotCount, int progress)
    {
        if (!propertyBlocks.TryGetValue(progress == 1 ? 0 : dotCount, out var block))
        {
            propertyBlocks[progress == 1 ? 0 : dotCount] = block = new PropertyBlock();
            block.SetFloat(tilingXId, dotCount);
            block.SetFloat(lineProgressId, progress);
        }

        return block;
    }
}
