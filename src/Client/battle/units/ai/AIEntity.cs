using FleetEngine;

namespace FleetClient;

/// <summary>
/// Runs a ship's behaviour tree. The tree is disabled at first, and restarts whenever it has finished. A ship without a tree
/// still fires its automatic weapons.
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

    /// <summary>Resets all tasks and enables the tree.</summary>
    public void Reset()
    {
        if (EngineObject.Exists(tree))
        {
            tree.Behavior = assetRequest?.asset as BehaviorAsset;
            tree.Enabled = true;
        }
    }

    /// <summary>Disables the tree and releases its asset. The tree component is destroyed with the ship's object.</summary>
    public void Destory()
    {
        SetEnable(false);
        assetRequest?.Release();
    }
}
