using System.Numerics;
using FleetClient;
using FleetEngine;

namespace Orv;

/// <summary>Creates, reuses and recycles the scene objects of a battle.</summary>
public static partial class ResLoaderComponentSystem
{
    private static readonly Vector3 hiddenPosition = new(0, 0, 3000);

    public static void Awake(this ResLoaderComponent self)
    {
        var parent = MonoBridge.Instance.IsSkillEditorMode ? GlobalComponent.Instance?.Global : null;
        self.ResRoot = new SceneObject("ResourcesRoot", parent).Transform;
    }

    /// <summary>Resets the counter of <see cref="CheckFrameWait"/> for a new frame.</summary>
    public static void Update(this ResLoaderComponent self) => self.CurFrameLoadIndex = 0;

    /// <summary>Destroys idle objects. Objects in use remain.</summary>
    public static void Destroy(this ResLoaderComponent self)
    {
        (self.CurObjCount, self.MaxObjCount) = (0, 0);
        self.ObjectPools.Clear();
        self.AudioPools.Clear();
        self.ObjectsInUse.Clear();
        self.Templates.Clear();
        EngineObject.Destroy(self.ResRoot?.Owner);
        self.ResRoot = null;
    }

    /// <summary>
    /// Returns an active object for a template. Its name identifies the pool to which it returns, so don't change it.
    /// </summary>
    /// <exception cref="InvalidOperationException">There is no such template.</exception>
    public static SceneObject LoadGameObject(this ResLoaderComponent self, string name, EAssetPathType pathType)
    {
        var (path, poolName) = self.FindPath(pathType, name);
        var obj = self.TakeFromPool(poolName) ?? self.CreateObject(VorpackLoader.LoadAsset<SceneObject>(path), poolName);
        self.Count();
        self.ObjectsInUse.Add(obj);
        return obj;
    }

    /// <summary>
    /// Loads an object asynchronously, or returns an idle one at once. Null if cancelled or if the battle has ended.
    /// </summary>
    /// <param name="isPreloadMode">
    /// True to load for later use. Such an object doesn't count against the limit while it loads, otherwise the first drones
    /// of a battle would have no trails.
    /// </param>
    /// <param name="isWait">Unused.</param>
    public static async OrvTask<SceneObject?> LoadGameObjectAsync(
        this ResLoaderComponent self, string name, EAssetPathType pathType,
        OrvCancellationToken? cancellationToken = null, bool isPreloadMode = false, bool isWait = false)
    {
        var (path, poolName) = self.FindPath(pathType, name);
        var obj = self.TakeFromPool(poolName);

        // Count objects from the start of loading, so that many effects at once also reach the limit.
        if (!isPreloadMode)
        {
            self.Count();
        }

        try
        {
            if (obj is null && !cancellationToken.IsCancel())
            {
                var template = await VorpackLoader.LoadAssetAsync<SceneObject>(path, cancellationToken);

                // The root is destroyed before this component when the whole scene closes.
                obj = cancellationToken.IsCancel() || !EngineObject.Exists(self.ResRoot)
                    ? null : self.CreateObject(template, poolName);
            }

            return obj;
        }
        finally
        {
            self.CurObjCount += (obj is null ? 0 : 1) - (isPreloadMode ? 0 : 1);
            if (obj is not null)
            {
                self.ObjectsInUse.Add(obj);
            }
        }
    }

    /// <summary>Returns an object to its pool. Destroys it if it wasn't created here or the battle has ended.</summary>
    public static void RecycleGameObject(this ResLoaderComponent self, SceneObject? obj)
    {
        // Objects destroyed together with their parent must be removed from the count too.
        if (obj is null || !self.RemoveFromCount(obj) || !EngineObject.Exists(obj) || !EngineObject.Exists(self.ResRoot))
        {
            EngineObject.Destroy(obj);
            return;
        }

        if (!self.ObjectPools.TryGetValue(obj.Name, out var pool))
        {
            self.ObjectPools[obj.Name] = pool = new Queue<SceneObject>();
        }

        pool.Enqueue(obj);
        obj.Transform.SetParent(self.ResRoot);
        obj.Active = false;
        obj.Transform.LocalPosition = hiddenPosition;
    }

    /// <summary>
    /// Returns a trail to its pool after it has faded. Until then it doesn't count against the limit, so that new trails can
    /// be created.
    /// </summary>
    public static async OrvTask RecycleTrail(this ResLoaderComponent self, SceneObject obj, TrailRenderer trail)
    {
        (trail.IsEmitting, self.CurObjCount) = (false, self.CurObjCount - 1);
        if (StateFrameTimerComponent.Instance is { } timers)
        {
            await timers.WaitAsync((long)(trail.Time * 1000));
        }

        (trail.IsEmitting, self.CurObjCount) = (true, self.CurObjCount + 1);
        trail.Clear();
        self.RecycleGameObject(obj);
    }

    /// <summary>Removes an object from the count if it won't be returned. False if it wasn't created here.</summary>
    internal static bool RemoveFromCount(this ResLoaderComponent self, SceneObject obj)
    {
        var wasInUse = self.ObjectsInUse.Remove(obj);
        self.CurObjCount -= wasInUse ? 1 : 0;
        return wasInUse;
    }

    /// <summary>True if the object limit of the player's quality level is exceeded.</summary>
    public static bool IsMaxCount(this ResLoaderComponent self) =>
        self.CurObjCount > Player.Instance.GetPerFrameLimitCount();

    private static (string Path, string PoolName) FindPath(
        this ResLoaderComponent self, EAssetPathType pathType, string name)
    {
        var key = (pathType, name, Player.Instance.QualityLevel);
        if (!self.AssetPaths.TryGetValue(key, out var assetPath))
        {
            self.AssetPaths[key] = assetPath = PathDefine.GetAssetPath(pathType, name);
        }

        return assetPath;
    }

    private static void Count(this ResLoaderComponent self) =>
        self.MaxObjCount = Math.Max(self.MaxObjCount, ++self.CurObjCount);

    /// <summary>Takes an idle object and restores the template's scale and rotation.</summary>
    private static SceneObject? TakeFromPool(this ResLoaderComponent self, string poolName)
    {
        while (self.ObjectPools.GetValueOrDefault(poolName) is { Count: > 0 } pool)
        {
            if (pool.Dequeue() is var obj && EngineObject.Exists(obj))
            {
                var template = self.Templates[poolName].Transform;
                (obj.Transform.LocalScale, obj.Transform.LocalRotation) = (template.LocalScale, template.LocalRotation);
                obj.Active = true;
                return obj;
            }
        }

        return null;
    }

    private static SceneObject CreateObject(this ResLoaderComponent self, SceneObject? template, string poolName)
    {
        if (template is null)
        {
            throw new InvalidOperationException($"There is no template for {poolName}.");
        }

        self.Templates[poolName] = template;
        var obj = SceneObject.Instantiate(template, self.ResRoot);
        obj.Name = poolName;
        obj.Active = true;
        return obj;
    }
}
