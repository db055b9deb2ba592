using System.Collections;
using System.Numerics;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>The map of a dungeon, which has markets.</summary>
public sealed class DungeonManager : InnerMapManager<DungeonManager>
{
    /// <summary>Rows of these kinds name things that only the server places.</summary>
    private const int BlackMarketRow = 6, BossRow = 7;

    /// <summary>World units from the gate to what the camera looks at first.</summary>
    private const float Ahead = 350f;

    private CoroutineHandler? ornaments;

    protected override IMapCamera Camera => DungeonCameraManager.Instance;

    protected override void InitOwnManagers(Transform root)
    {
        DungeonCameraManager.Instance.Init(root);
        DungeonOperManager.Instance.Init();
        DungeonFuncManager.Instance.Init(root);
        DProcessorManager.Instance.Init();
    }

    /// <summary>The gate stands beside the panels at the left, with the map ahead.</summary>
    protected override Vector3 Opening(Vector3 gate) => gate - Maths.Normalize(gate) * MathF.Min(Ahead, gate.Length());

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
