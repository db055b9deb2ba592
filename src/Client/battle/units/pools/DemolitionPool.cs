using FleetEngine;

namespace FleetClient;

/// <summary>
/// Object pool of fragments and particle systems for destroyed ships and asteroids. Initialized on first use.
/// </summary>
public sealed class DemolitionPool : BaseSingleton<DemolitionPool>
{
    private readonly Queue<ParticleSystem> idleParticles = [];
    private readonly Dictionary<string, Queue<SceneObject>> idleFragments = [];
    private Transform? demolitionRoot;

    private Transform Root => demolitionRoot ??= RootObject.Create(nameof(DemolitionPool), null).Transform;

    public void Init(Transform? root) => demolitionRoot ??= RootObject.Create(nameof(DemolitionPool), root).Transform;

    /// <summary>Returns an inactive, stopped particle system.</summary>
    public ParticleSystem GetParticleSystem()
    {
        if (idleParticles.TryDequeue(out var pooledSystem))
        {
            return pooledSystem;
        }

        var sceneObject = new SceneObject("Instance", Root) { Active = false, Layer = Define.LayerIntFragment };
        var system = sceneObject.AddComponent<ParticleSystem>();
        system.Stop();
        return system;
    }

    public void RecycleParticle(ParticleSystem particleSystem)
    {
        particleSystem.Stop();
        particleSystem.Transform.SetParent(Root);
        particleSystem.Owner.Active = false;

        // Reset the settings that only dust uses, as debris may use the system next.
        (particleSystem.ColorOverLife, particleSystem.RotationOverLife, particleSystem.Collision) = (new(), new(), new());
        particleSystem.Renderer.Order = default;
        idleParticles.Enqueue(particleSystem);
    }

    /// <summary>Takes fragments from the pool, or creates them. Null if there is no such template.</summary>
    public SceneObject? GetDemolition(string demoName, ResPathTypeEnum resType)
    {
        if (idleFragments.GetValueOrDefault(demoName)?.TryDequeue(out var pooledFragments) == true)
        {
            return pooledFragments;
        }

        var sceneObject = BattleResManager.Instance.GetResGOInstanceByRN(demoName, resType);
        sceneObject?.SetLayerWithChildren(Define.LayerIntFragment);
        sceneObject?.Transform.SetParent(Root);
        return sceneObject;
    }

    public void RecycleDemolition(SceneObject fragments, string demoName)
    {
        if (!idleFragments.TryGetValue(demoName, out var idleQueue))
        {
            idleFragments[demoName] = idleQueue = new Queue<SceneObject>();
        }

        idleQueue.Enqueue(fragments);
        fragments.Active = false;
    }

    /// <summary>Destroys the pool. The next access creates a new one.</summary>
    public override void Destroy()
    {
        EngineObject.Destroy(demolitionRoot?.Owner);
        DestroyInstance();
    }
}
