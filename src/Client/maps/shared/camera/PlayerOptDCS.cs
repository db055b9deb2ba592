using FleetEngine;

namespace FleetClient;

/// <summary>The camera over a dungeon: nearer than others, and a drag ends at the border.</summary>
public sealed class PlayerOptDCS : PlayerOptBaseCS
{
    /// <summary>Whoever sends it somewhere may mean a place outside.</summary>
    protected override bool IsKeptInside => false;

    public override void InitState(Transform? rootTran, Camera? camera)
    {
        (m_zoomMin, m_zoomMax, m_zoomDefualt, m_moveOutDist) = (600f, 2800f, 1400f, 0f);
        base.InitState(rootTran, camera);
    }

    protected override float MaxRadius() => DungeonRDataManager.Instance.m_dungeonTemplateRData?.m_maxRadius ?? 0f;
}
