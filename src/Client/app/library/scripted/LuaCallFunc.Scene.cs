using FleetEngine;

namespace FleetClient;

// Objects of a scene.
public static partial class LuaCallFunc
{
    /// <summary>Plays the particles of an object and of all that is active below it.</summary>
    public static void PlayParticleSystem(SceneObject? go) =>
        ForEachParticleSystem(go, static system => system.Play(withChildren: false));

    public static void StopParticleSystem(SceneObject? go) =>
        ForEachParticleSystem(go, static system => system.Stop(withChildren: false));

    /// <summary>Lifts all that an object draws over its canvas, keeping the order of its parts.</summary>
    public static void SetParticleSystemSortingOrder(SceneObject? go, int addOrder)
    {
        if (go?.GetComponentInParent<Canvas>() is not { } canvas)
        {
            return;
        }

        var interval = UIManagerBase.Instance.PanelInterval;
        foreach (var renderer in go.GetComponentsInChildren<Renderer>(includeInactive: true))
        {
            var own = interval == 0 ? renderer.SortOrder : renderer.SortOrder % interval;
            renderer.SortOrder = canvas.SortingOrder + addOrder + (own < 2 ? 1 : own);
        }
    }

    public static void ChangeAnimatorSpeed(SceneObject? go, float speed)
    {
        if (go?.GetComponent<Animator>() is { } animator)
        {
            animator.Speed = speed;
        }
    }

    public static float GetAnimatorSpeed(SceneObject? go) => go?.GetComponent<Animator>()?.Speed ?? 0f;

    public static int GetLayer(string layerName) => Layers.Find(layerName);

    /// <summary>Puts an object and all that is active below it on a layer.</summary>
    public static void SetLayerChild(Transform? ts, string layerName)
    {
        var layer = Layers.Find(layerName);
        foreach (var part in ts?.Owner.GetComponentsInChildren<Transform>() ?? [])
        {
            part.Owner.Layer = layer;
        }
    }

    public static int GetSceneCullingMask() => Define.SceneCullingMask;

    /// <summary>
    /// The id of the selected control while the first finger has just gone down on one, or just up; else 0.
    /// </summary>
    public static int GetPointerOverObjID(bool down)
    {
        var finger = Fingers.All.Count > 0 ? Fingers.All[0] : null;
        var isMeant = down
            ? finger is { Phase: FingerPhase.Began, IsOverUi: true }
            : finger is { Phase: FingerPhase.Ended };
        return isMeant ? UiEvents.Selected?.InstanceId ?? 0 : 0;
    }

    public static void EnterScene()
    {
    }

    /// <summary>Scripts may call it when they leave a scene. Nothing is held that it could let go of.</summary>
    public static void EixtScene() => EffectLoadManger.Instance.Clear();

    private static void ForEachParticleSystem(SceneObject? go, Action<ParticleSystem> act) =>
        Array.ForEach(go?.GetComponentsInChildren<ParticleSystem>() ?? [], act);
}
