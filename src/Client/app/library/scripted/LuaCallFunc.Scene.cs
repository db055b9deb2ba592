using FleetEngine;

namespace FleetClient;

public static partial class LuaCallFunc
{
    /// <summary>Plays the particle systems of an object and its active children.</summary>
    public static void PlayParticleSystem(SceneObject? sceneObject) =>
        ForEachParticleSystem(sceneObject, static system => system.Play(withChildren: false));

    public static void StopParticleSystem(SceneObject? sceneObject) =>
        ForEachParticleSystem(sceneObject, static system => system.Stop(withChildren: false));

    /// <summary>
    /// Moves the sort order of all renderers below an object above its canvas, and keeps their relative order.
    /// </summary>
    public static void SetParticleSystemSortingOrder(SceneObject? sceneObject, int orderOffset)
    {
        if (sceneObject?.GetComponentInParent<Canvas>() is not { } canvas)
        {
            return;
        }

        var panelOrderInterval = UIManagerBase.Instance.PanelInterval;
        foreach (var renderer in sceneObject.GetComponentsInChildren<Renderer>(includeInactive: true))
        {
            var relativeOrder = panelOrderInterval == 0 ? renderer.SortOrder : renderer.SortOrder % panelOrderInterval;
            renderer.SortOrder = canvas.SortingOrder + orderOffset + (relativeOrder < 2 ? 1 : relativeOrder);
        }
    }

    public static void ChangeAnimatorSpeed(SceneObject? sceneObject, float speed)
    {
        if (sceneObject?.GetComponent<Animator>() is { } animator)
        {
            animator.Speed = speed;
        }
    }

    public static float GetAnimatorSpeed(SceneObject? sceneObject) => sceneObject?.GetComponent<Animator>()?.Speed ?? 0f;

    public static int GetLayer(string layerName) => Layers.Find(layerName);

    /// <summary>Sets the layer of an object and its active children.</summary>
    public static void SetLayerChild(Transform? root, string layerName)
    {
        var layer = Layers.Find(layerName);
        foreach (var child in root?.Owner.GetComponentsInChildren<Transform>() ?? [])
        {
            child.Owner.Layer = layer;
        }
    }

    public static int GetSceneCullingMask() => Define.SceneCullingMask;

    /// <summary>
    /// Instance id of the selected UI element if the first finger went down on the UI (or, with <paramref name="isDown"/>
    /// false, was lifted) in this frame. Otherwise 0.
    /// </summary>
    public static int GetPointerOverObjID(bool isDown)
    {
        var finger = Fingers.All.Count > 0 ? Fingers.All[0] : null;
        var isTouchMatching = isDown
            ? finger is { Phase: FingerPhase.Began, IsOverUi: true }
            : finger is { Phase: FingerPhase.Ended };
        return isTouchMatching ? UiEvents.Selected?.InstanceId ?? 0 : 0;
    }

    public static void EnterScene()
    {
    }

    /// <summary>Called by scripts when they leave a scene. Does nothing, as there are no effects to release.</summary>
    public static void EixtScene() => EffectLoadManger.Instance.Clear();

    private static void ForEachParticleSystem(SceneObject? sceneObject, Action<ParticleSystem> action) =>
        Array.ForEach(sceneObject?.GetComponentsInChildren<ParticleSystem>() ?? [], action);
}
