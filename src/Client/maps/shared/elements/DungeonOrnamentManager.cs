/*
 * Builds scenery from element ids and map positions and keeps it in its own list, the only place
 * from which Destroy can reach it again. Init must run before AddDO, which otherwise does nothing.
 * Destroy removes the ornaments and their root, after which Init can start anew.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Scenery from the map's template.</summary>
public sealed class DungeonOrnamentManager : BaseManager<DungeonOrnamentManager>
{
    /// <summary>Element types that only the server places, so they aren't created as scenery.</summary>
    private const int FortressCoreType = 8, Fortress = 9;

    private readonly List<DungeonOrnament> ornaments = [];

    public void Init(Transform parentTran)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(DungeonOrnamentManager), parentTran);
            m_isInit = true;
        }
    }

    public void AddDO(int elementId, int positionX, int positionZ, Transform? cameraTransform)
    {
        // The model is requested last, so an element rejected by an earlier check leaves no
        // instance behind. A row with an empty model name is skipped too.
        if (!m_isInit
            || DungeonElementStorage.Instance.GetData(elementId) is not { m_model: { Length: > 0 } modelName } row
            || row.m_elementType is FortressCoreType or Fortress
            || DungeonResManager.Instance.GetResGOInstanceByRN(modelName, ResPathTypeEnum.DungeonPlanet, isFoe: false)
                is not { } rootGO)
        {
            return;
        }

        TransformUtil.SetParent(rootGO.Transform, m_rootTran);
        // An anchor distance of 200 and an inner distance of 100 give a scale of 200 * 100 *
        // 0.0001 = 2 on each axis.
        var ornament = new DungeonOrnament(rootGO, elementId)
        {
            Position = ElementAppearance.GetPosition(positionX, positionZ),
            LocalScale = ElementAppearance.GetScale(row.m_anchorDistance, row.m_innerDistance),
        };
        ornament.SetCameraTran(cameraTransform);
        ornaments.Add(ornament);
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            ornaments.ForEach(static ornament => ornament.Destroy());
            ornaments.Clear();
            DestroyRootGO();
            m_isInit = false;
        }
    }
}
