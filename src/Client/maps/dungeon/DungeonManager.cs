using System.Collections;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>Map of a dungeon. Unlike other inner maps it has markets.</summary>
public sealed class DungeonManager : InnerMapManager<DungeonManager>
{
    /// <summary>Element types that only the server places, so they aren't created as scenery.</summary>
    private const int BlackMarketRow = 6, BossRow = 7;

    private CoroutineHandler? ornaments;

    protected override IMapCamera Camera => DungeonCameraManager.Instance;

    protected override void InitOwnManagers(Transform root)
    {
        DungeonCameraManager.Instance.Init(root);
        DungeonOperManager.Instance.Init();
        DungeonFuncManager.Instance.Init(root);
        DProcessorManager.Instance.Init();
    }

    protected override void UpdateOwnManagers()
    {
        DungeonCameraManager.Instance.Update();
        DungeonOperManager.Instance.Update();
    }

    protected override void EndOwnManagers()
    {
        ornaments?.Stop();
        ornaments = null;
        DungeonCameraManager.Instance.Destroy();
        DungeonOperManager.Instance.Destroy();
        DungeonFuncManager.Instance.Destroy();
        DProcessorManager.Instance.Destroy();
    }

    /// <summary>
    /// Fits everything that fleets can fly to into the camera's view, including guards and the player's own fleets. Gates of
    /// other players are left out. The origin is included because it lies ahead of every gate.
    /// </summary>
    protected override void OnBuilt()
    {
        List<BaseDEntity> all = [];
        DEntityManager.Instance.GetAllDEntityData(all);
        var places = all.Where(static one => one is not DungeonGate { m_isOwnerGate: false });
        DungeonCameraManager.Instance.Show([default, .. places.Select(static one => one.Position)]);
    }

    /// <summary>Creates one piece of scenery per frame, so that the player can already use the map.</summary>
    protected override void AddOrnaments(Transform? camera)
    {
        ornaments = CoroutineEx.Start(Steps());

        IEnumerator Steps()
        {
            yield return Wait.EndOfFrame;
            yield return Wait.EndOfFrame;
            foreach (var piece in Scenery)
            {
                if (DungeonElementCategory.Instance?.Get(piece[0]) is { elementType: not (BlackMarketRow or BossRow) })
                {
                    DungeonOrnamentManager.Instance.AddDO(piece[0], piece[1], piece[2], camera);
                }

                yield return Wait.EndOfFrame;
            }
        }
    }
}
