using FleetClient;
using FleetEngine;

namespace Orv;

/// <summary>
/// The scene objects and sounds of a battle. Objects are used again instead of being destroyed, and counted, so that
/// effects can be left out when there are too many. <see cref="ResLoaderComponentSystem"/> acts on it.
/// </summary>
public sealed class ResLoaderComponent : Entity, IAwake, IUpdate, IDestroy
{
    /// <summary>Idle objects by their names.</summary>
    public Dictionary<string, Queue<SceneObject>> ObjectPools { get; } = [];

    public Dictionary<string, AudioClip> AudioPools { get; } = [];

    /// <summary>
    /// What <see cref="PathDefine.GetAssetPath"/> has answered at each level of quality: shots ask all the time.
    /// </summary>
    internal Dictionary<(EAssetPathType, string, EQualityLevel), (string Path, string PoolName)> AssetPaths { get; } = [];

    /// <summary>What effects of the enemy are called, by the names of their own side's.</summary>
    internal Dictionary<string, string> FoeNames { get; } = [];

    /// <summary>What the objects of each name are made from.</summary>
    internal Dictionary<string, SceneObject> Templates { get; } = [];

    /// <summary>Objects that were handed out and not given back yet.</summary>
    internal HashSet<SceneObject> InUse { get; } = [];

    /// <summary>Objects that are in use or being loaded.</summary>
    public int CurObjCount { get; set; }

    /// <summary>The most there ever were.</summary>
    public int MaxObjCount { get; set; }

    /// <summary>Loads that were put off to a later logic step.</summary>
    public int WaitFrameLoadCount { get; set; }

    /// <summary>Loads that were asked for in this frame.</summary>
    public int CurFrameLoadIndex { get; set; }

    /// <summary>Holds idle objects and new ones.</summary>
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
