/*
 * Draws one road as a two-point line and controls its look through a property block. The
 * constructor sets the width, the tiling and both ends, then CheckState picks fully open or
 * closed. During an opening animation, UpdateAnimValue sets the fraction instead and makes the
 * line start at the galaxy from which the animation comes.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>A road on the Reprisal's map: a dashed line, of which the open part is solid.</summary>
public sealed class ReprisalMapLine : IMapLine
{
    private const float Width = 20f;

    private static readonly PropertyId tilingXId = PropertyId.FromName("_TilingX");
    private static readonly PropertyId lineProgressId = PropertyId.FromName("_LineGo");

    private readonly PropertyBlock propertyBlock = new();
    private readonly LineRenderer? lineRenderer;

    /// <param name="root">Instance of the road prefab.</param>
    public ReprisalMapLine(SceneObject root, ReprisalMapLineData lineData)
    {
        (m_lineData, lineRenderer) = (lineData, root.GetComponentInChildren<LineRenderer>());
        if (lineRenderer is not null)
        {
            (lineRenderer.StartWidth, lineRenderer.EndWidth, lineRenderer.WidthMultiplier) = (Width, Width, 2.5f);
            lineRenderer.PointCount = 2;
        }

        // Tiling grows with the distance, so the pattern keeps its scale on long and short roads:
        // 70 units give 0.7. The value reaches the renderer only when CheckState, below, calls
        // SetProgress.
        propertyBlock.SetFloat(tilingXId, Vector3.Distance(lineData.GetStartPos(), lineData.GetEndPos()) * 0.01f);
        SetPoints(lineData.GetStartPos(), lineData.GetEndPos());
        CheckState();
    }

    public ReprisalMapLineData m_lineData { get; }

    /// <summary>Shows the road as open or closed. Stays closed until its animation has played.</summary>
    public void CheckState()
    {
        var isWaiting = ReprisalBigMapDataMgr.Instance.IsLineNeedOpenPerform(m_lineData.m_key);
        SetProgress(m_lineData.m_unlock && !isWaiting ? 1f : 0f);
    }

    /// <inheritdoc/>
    public void UpdateAnimValue(int fromGalaxyId, float fraction)
    {
        if (fromGalaxyId != m_lineData.m_Star.m_galaxyId)
        {
            // The data has a fixed start, but an animation can come from either end. Swapping the
            // points makes the fraction grow from the right galaxy.
            SetPoints(m_lineData.GetEndPos(), m_lineData.GetStartPos());
        }

        SetProgress(fraction);
    }

    private void SetPoints(Vector3 from, Vector3 to)
    {
        lineRenderer?.SetPoint(0, from);
        lineRenderer?.SetPoint(1, to);
    }

    private void SetProgress(float fraction)
    {
        propertyBlock.SetFloat(lineProgressId, fraction);
        lineRenderer?.SetPropertyBlock(propertyBlock);
    }
}
