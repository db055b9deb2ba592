using FleetEngine;

namespace FleetClient;

/// <summary>
/// Ties a ship to the tree of tasks that its record names. The tree rests until it is enabled, and then begins anew
/// whenever it is through. A ship without a tree still fires its weapons.
/// </summary>
public sealed class AIEntity
{
    private readonly BehaviorTree? tree;
    private readonly vorpack.Asset? assetRequest;

    public AIEntity(Spaceship ownerSP)
    {
        var path = ResHelper.GetBattleSPAIResPath(ownerSP.SpaceshipRData.m_spAIRN);
        assetRequest = ResManager.Instance.LoadAsset(path, typeof(BehaviorAsset));
        if (assetRequest?.asset is not BehaviorAsset behavior || ownerSP.RootGO is not { } root)
        {
            return;
        }

        tree = root.GetComponent<BehaviorTree>() ?? root.AddComponent<BehaviorTree>();
        tree.Enabled = false;
        tree.RestartWhenComplete = true;
        tree.SetVariable(AIDefine.OwnerSpaceship, (SharedSpaceship)ownerSP);
        tree.Behavior = behavior;
    }

    public void SetEnable(bool isEnable)
    {
        if (EngineObject.Exists(tree))
        {
            tree.Enabled = isEnable;
        }
    }

    /// <summary>Forgets all that the tasks remember, and begins whether it was enabled or not.</summary>
    public void Reset()
    {
        if (EngineObject.Exists(tree))
        {
            tree.Behavior = assetRequest?.asset as BehaviorAsset;
            tree.Enabled = true;
        }
    }

    /// <summary>The tree itself goes with the ship's object.</summary>
    public void Destory()
    {
        SetEnable(false);
        assetRequest?.Release();
    }
}
