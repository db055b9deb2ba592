using FleetEngine;

namespace FleetClient;

/// <summary>The map of a dungeon, which has markets.</summary>
public sealed class DungeonManager : InnerMapManager<DungeonManager>
{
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
        DungeonCameraManager.Instance.Destroy();
        DungeonOperManager.Instance.Destroy();
        DungeonFuncManager.Instance.Destroy();
        DProcessorManager.Instance.Destroy();
    }
}
