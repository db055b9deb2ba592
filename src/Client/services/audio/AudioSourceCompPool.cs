using FleetEngine;

namespace FleetClient;

/// <summary>
/// Separate pools of 2D and 3D audio sources. If the template of a kind is missing, no source of that kind is available.
/// </summary>
internal sealed class AudioSourceCompPool
{
    private readonly SceneObject rootGO;
    private readonly ObjectPool<AudioSourceComp, int>? flat;
    private readonly ObjectPool<AudioSourceComp, int>? attached;

    public AudioSourceCompPool(Transform parentTran)
    {
        rootGO = RootObject.Create(nameof(AudioSourceCompPool), parentTran);
        flat = CreatePool(is2D: true, "Audio/AudioSource");
        attached = CreatePool(is2D: false, "Audio/AudioSource3D");
    }

    public AudioSourceComp? Get(Transform parentTran, bool is2D)
    {
        var source = PoolOf(is2D)?.Get(0);
        source?.SetParent(parentTran);
        return source;
    }

    public void Release(AudioSourceComp source) => PoolOf(source.m_is2D)?.Release(source);

    public void Destroy()
    {
        flat?.Destroy();
        attached?.Destroy();
        EngineObject.Destroy(rootGO);
    }

    private ObjectPool<AudioSourceComp, int>? PoolOf(bool is2D) => is2D ? flat : attached;

    private ObjectPool<AudioSourceComp, int>? CreatePool(bool is2D, string resPath)
    {
        if (ApplicationAssets.Load<SceneObject>(resPath) is not { } template)
        {
            var kind = is2D ? "2D" : "3D";
            Logger.LogErrorUnlimited($"AudioSource {kind} Pool : can not find res : resPath({resPath})");
            return null;
        }

        var pool = new ObjectPool<AudioSourceComp, int>();
        pool.Init(
            nameof(AudioSourceCompPool),
            _ => new AudioSourceComp(SceneObject.Instantiate(template, rootGO.Transform), is2D),
            source =>
            {
                source.Clear();
                source.SetParent(rootGO.Transform);
            },
            static idle =>
            {
                foreach (var source in idle)
                {
                    source.Destroy();
                }
            });
        return pool;
    }
}
