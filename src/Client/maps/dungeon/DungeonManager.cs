using System.Collections;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>The map of a dungeon, which has markets.</summary>
public sealed class DungeonManager : InnerMapManager<DungeonManager>
{
    /// <summary>Rows of these kinds name things that only the server places.</summary>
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
    /// The camera begins with all that a fleet can fly to, guards and the player's fleets included. The map's middle is ahead
    /// of every gate.
    /// </summary>
    protected override void OnBuilt()
    {
        List<BaseDEntity> all = [];
        DEntityManager.Instance.GetAllDEntityData(all);
        var places = all.Where(static one => one is not DungeonGate { m_isOwnerGate: false });
        DungeonCameraManager.Instance.Show([default, .. places.Select(static one => one.Position)]);
    }

    /// <summary>One piece in each frame, so that the map can be played meanwhile.</summary>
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
