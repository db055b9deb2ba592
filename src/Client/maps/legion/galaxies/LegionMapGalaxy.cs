/*
 * Shows a galaxy's lock state by switching between two icons, read from its data object at
 * creation and again whenever UpdateData is called.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>A galaxy on a legion's big map, with an icon for locked or unlocked.</summary>
public sealed class LegionMapGalaxy : MapGalaxy
{
    private readonly SceneObject? m_openTran;
    private readonly SceneObject? m_lockTran;

    public LegionMapGalaxy(SceneObject rootGO, LegionMapGalaxyDataBase galaxyData)
        : base(rootGO, galaxyData.m_entityId)
    {
        // Must be assigned before UpdateData below, which reads it.
        m_galaxyData = galaxyData;
        var widgets = rootGO.GetComponent<UIReference>();
        (m_openTran, m_lockTran) = (widgets?.GetSceneObject("OpenIcon"), widgets?.GetSceneObject("LockIcon"));
        UpdateData();
    }

    public LegionMapGalaxyDataBase m_galaxyData { get; }

    public override void UpdateData()
    {
        // A prefab without one of the icons is accepted; that icon is skipped.
        m_openTran?.Active = m_galaxyData.IsUnlock();
        m_lockTran?.Active = !m_galaxyData.IsUnlock();
    }
}
