/*
 * Lends out audio sources cloned from one template per kind and takes them back for reuse. The
 * constructor loads both templates and logs a missing one; Get then returns null for that kind,
 * which callers must handle. Each source knows its kind, so Release finds the matching pool by
 * itself. Borrowers return their sources before Destroy is called.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Separate pools of 2D and 3D audio sources. If the template of a kind is missing, no source of that kind is available.
/// </summary>
internal sealed class AudioSourceCompPool
{
    private readonly SceneObject rootObject;
    private readonly ObjectPool<AudioSourceComp, int>? pool2D;
    private readonly ObjectPool<AudioSourceComp, int>? pool3D;

    public AudioSourceCompPool(Transform parent)
    {
        // Created before the pools, because their callbacks attach sources to it.
        rootObject = RootObject.Create(nameof(AudioSourceCompPool), parent);
        pool2D = CreatePool(is2D: true, "Audio/AudioSource");
        pool3D = CreatePool(is2D: false, "Audio/AudioSource3D");
    }

    public AudioSourceComp? Get(Transform parent, bool is2D)
    {
        var source = GetPool(is2D)?.Get(0);
        source?.SetParent(parent);
        return source;
    }

    public void Release(AudioSourceComp source) => GetPool(source.m_is2D)?.Release(source);

    public void Destroy()
    {
        pool2D?.Destroy();
        pool3D?.Destroy();
        EngineObject.Destroy(rootObject);
    }

    private ObjectPool<AudioSourceComp, int>? GetPool(bool is2D) => is2D ? pool2D : pool3D;

    private ObjectPool<AudioSourceComp, int>? CreatePool(bool is2D, string templatePath)
    {
        if (ApplicationAssets.Load<SceneObject>(templatePath) is not { } template)
        {
            var dimension = is2D ? "2D" : "3D";
            Logger.LogErrorUnlimited($"AudioSource {dimension} Pool : can not find res : resPath({templatePath})");
            return null;
        }

        var pool = new ObjectPool<AudioSourceComp, int>();
        pool.Init(
            nameof(AudioSourceCompPool),
            _ => new AudioSourceComp(SceneObject.Instantiate(template, rootObject.Transform), is2D),
            source =>
            {
                // Clear stops a running fade, which would otherwise change the volume for the next
                // user. The move keeps the source alive when the borrower destroys its own object.
                source.Clear();
                source.SetParent(rootObject.Transform);
            },
            static idleSources =>
            {
                // Destroying rootObject alone wouldn't give the fade timers back to their pool.
                foreach (var source in idleSources)
                {
                    source.Destroy();
                }
            });
        return pool;
    }
}
