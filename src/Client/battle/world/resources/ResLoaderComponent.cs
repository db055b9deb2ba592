using FleetClient;
using FleetEngine;

namespace Orv;

/// <summary>
/// Loads and pools the scene objects and sounds of a battle. Counts objects, so that effects can be skipped when there are
/// too many. <see cref="ResLoaderComponentSystem"/> contains the functions.
/// </summary>
public sealed class ResLoaderComponent : Entity, IAwake, IUpdate, IDestroy
{
    /// <summary>Idle objects by name.</summary>
    public Dictionary<string, Queue<SceneObject>> ObjectPools { get; } = [];

    public Dictionary<string, AudioClip> AudioPools { get; } = [];

    /// <summary>
    /// Cached results of <see cref="PathDefine.GetAssetPath"/> by quality level, as every shot needs them.
    /// </summary>
    internal Dictionary<(EAssetPathType, string, EQualityLevel), (string Path, string PoolName)> AssetPaths { get; } = [];

    /// <summary>Names of the enemy's effect variants, by the names of the normal effects.</summary>
    internal Dictionary<string, string> EnemyEffectNames { get; } = [];

    /// <summary>Templates of the pooled objects by name.</summary>
    internal Dictionary<string, SceneObject> Templates { get; } = [];

    /// <summary>Objects in use, which have not been returned yet.</summary>
    internal HashSet<SceneObject> ObjectsInUse { get; } = [];

    /// <summary>Number of objects in use or being loaded.</summary>
    public int CurObjCount { get; set; }

    /// <summary>Highest value of <see cref="CurObjCount"/> so far.</summary>
    public int MaxObjCount { get; set; }

    /// <summary>Number of loads that wait for a later logic step.</summary>
    public int WaitFrameLoadCount { get; set; }

    /// <summary>Number of loads requested in this frame.</summary>
    public int CurFrameLoadIndex { get; set; }

    /// <summary>Parent of idle and new objects.</summary>
    public Transform? ResRoot { get; set; }
}

public sealed class ResLoaderComponentAwakeSystem : AwakeSystem<ResLoaderComponent>
{
    protected override void Awake(ResLoaderComponent self) => ResLoaderComponentSystem.Awake(self);
}

public sealed class ResLoaderComponentUpdateSystem : UpdateSystem<ResLoaderComponent>
{
    protected override void Update(ResLoaderComponent self) => ResLoaderComponentSystem.Update(self);
}

public sealed class ResLoaderComponentDestroySystem : DestroySystem<ResLoaderComponent>
{
    protected override void Destroy(ResLoaderComponent self) => ResLoaderComponentSystem.Destroy(self);
}
