using System.Collections;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>Map of a dungeon. Unlike other inner maps it has markets.</summary>
public sealed class DungeonManager : InnerMapManager<DungeonManager>
{
    /// <summary>Element types that only the server places, so they aren't created as scenery.</summary>
    private const int BlackMarketType = 6, BossType = 7;

    private CoroutineHandler? ornamentCoroutine;

    protected override IMapCamera Camera => DungeonCameraManager.Instance;

    protected override void InitSpecificManagers(Transform root)
    {
        DungeonCameraManager.Instance.Init(root);
        DungeonOperManager.Instance.Init();
        DungeonFuncManager.Instance.Init(root);
        DProcessorManager.Instance.Init();
    }

    protected override void UpdateSpecificManagers()
    {
        DungeonCameraManager.Instance.Update();
        DungeonOperManager.Instance.Update();
    }

    protected override void DestroySpecificManagers()
    {
        ornamentCoroutine?.Stop();
        ornamentCoroutine = null;
        DungeonCameraManager.Instance.Destroy();
        DungeonOperManager.Instance.Destroy();
        DungeonFuncManager.Instance.Destroy();
        DProcessorManager.Instance.Destroy();
    }

    /// <summary>
    /// Fits everything that fleets can fly to into the camera's view, including guards and the player's own fleets. Gates of
    /// other players are left out. The origin is included because it lies ahead of every gate.
    /// </summary>
    protected override void OnMapBuilt()
    {
        List<BaseDEntity> entities = [];
        DEntityManager.Instance.GetAllDEntityData(entities);
        var shownEntities = entities.Where(static entity => entity is not DungeonGate { m_isOwnerGate: false });
        DungeonCameraManager.Instance.Show([default, .. shownEntities.Select(static entity => entity.Position)]);
    }

    /// <summary>Creates one piece of scenery per frame, so that the player can already use the map.</summary>
    protected override void AddOrnaments(Transform? camera)
    {
        ornamentCoroutine = CoroutineEx.Start(CreateOrnaments());

        IEnumerator CreateOrnaments()
        {
            yield return Wait.EndOfFrame;
            yield return Wait.EndOfFrame;
            foreach (var ornament in Scenery)
            {
                if (DungeonElementCategory.Instance?.Get(ornament[0]) is { elementType: not (BlackMarketType or BossType) })
                {
                    DungeonOrnamentManager.Instance.AddDO(ornament[0], ornament[1], ornament[2], camera);
                }

                yield return Wait.EndOfFrame;
            }
        }
    }
}
