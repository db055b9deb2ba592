using FleetEngine;

namespace FleetClient;

/// <summary>Adapts a scene to the player's quality level. Must be on the root object "Scene".</summary>
public sealed class SceneModifier : Component, ISceneQuality
{
    /// <summary>Objects that are shown at every quality level.</summary>
    [Authored]
    public SceneObject? lowPart;

    /// <summary>Objects that are shown at the middle and high quality levels.</summary>
    [Authored]
    public SceneObject? midPart;

    [Authored]
    public SceneObject? highPart;

    [Authored]
    public List<Light?> lights = [];

    [Authored]
    public List<MaterialModifier?> materialModifiers = [];

    private static EQualityLevel Level => Player.Instance.QualityLevel;

    public void ModifySceneByQuality(int sceneType)
    {
        SetSceneCamera();
        if (Level is EQualityLevel.Low or EQualityLevel.Middle)
        {
            lights.ForEach(static light => light?.Shadows = ShadowMode.Off);
        }

        if (Level == EQualityLevel.Low)
        {
            SimplifyRenderers();
        }

        lowPart?.Active = true;
        midPart?.Active = Level is EQualityLevel.Middle or EQualityLevel.High;
        highPart?.Active = Level == EQualityLevel.High;
        materialModifiers.ForEach(modifier => modifier?.SetSceneMaterial(sceneType));
    }

    public void SetSceneCamera() => SetCamera(Camera.Main);

    /// <summary>Applies the player's quality level to the post-processing of a camera.</summary>
    public static void SetCamera(Camera? camera)
    {
        if (camera?.GetComponent<PostProcessing>() is { } effects
            && Level is EQualityLevel.Low or EQualityLevel.Middle or EQualityLevel.High)
        {
            effects.Enabled = Level != EQualityLevel.Low;
            effects.HasBloom = effects.Enabled ? Level == EQualityLevel.High : effects.HasBloom;
        }
    }

    private static void SimplifyRenderers()
    {
        var renderers = new List<Renderer>();
        SceneObject.FindComponents(renderers);
        foreach (var renderer in renderers)
        {
            if (renderer is MeshRenderer or SkinnedMeshRenderer)
            {
                (renderer.Shadows, renderer.ReceivesShadows, renderer.AllowsOcclusion) = (ShadowMode.Off, false, false);
            }
        }
    }
}
