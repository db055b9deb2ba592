using FleetEngine;

namespace FleetClient;

/// <summary>
/// Object pool of fragments and particle systems for destroyed ships and asteroids. Initialized on first use.
/// </summary>
public sealed class DemolitionPool : BaseSingleton<DemolitionPool>
{
    private readonly Queue<ParticleSystem> particles = [];
    private readonly Dictionary<string, Queue<SceneObject>> demoObjs = [];
    private Transform? demolitionRoot;

    private Transform Root => demolitionRoot ??= RootObject.Create(nameof(DemolitionPool), null).Transform;

    public void Init(Transform? root) => demolitionRoot ??= RootObject.Create(nameof(DemolitionPool), root).Transform;

    /// <summary>Returns an inactive, stopped particle system.</summary>
    public ParticleSystem GetParticleSystem()
    {
        if (particles.TryDequeue(out var idle))
        {
            return idle;
        }

        var go = new SceneObject("Instance", Root) { Active = false, Layer = Define.LayerIntFragment };
        var system = go.AddComponent<ParticleSystem>();
        system.Stop();
        return system;
    }

    public void RecycleParticle(ParticleSystem ps)
    {
        ps.Stop();
        ps.Transform.SetParent(Root);
        ps.Owner.Active = false;

        // Reset the settings that only dust uses, as debris may use the system next.
        (ps.ColorOverLife, ps.RotationOverLife, ps.Collision) = (new(), new(), new());
        ps.Renderer.Order = default;
        particles.Enqueue(ps);
    }

    /// <summary>Takes fragments from the pool, or creates them. Null if there is no such template.</summary>
    public SceneObject? GetDemolition(string demoName, ResPathTypeEnum resType)
    {
        if (demoObjs.GetValueOrDefault(demoName)?.TryDequeue(out var idle) == true)
        {
            return idle;
        }

        var go = BattleResManager.Instance.GetResGOInstanceByRN(demoName, resType);
        go?.SetLayerWithChildren(Define.LayerIntFragment);
        go?.Transform.SetParent(Root);
        return go;
    }

    public void RecycleDemolition(SceneObject objFrag, string demoName)
    {
        if (!demoObjs.TryGetValue(demoName, out var idle))
        {
            demoObjs[demoName] = idle = new Queue<SceneObject>();
        }

        idle.Enqueue(objFrag);
        objFrag.Active = false;
    }

    /// <summary>Destroys the pool. The next access creates a new one.</summary>
    public override void Destroy()
    {
        EngineObject.Destroy(demolitionRoot?.Owner);
        DestroyInstance();
    }
}
