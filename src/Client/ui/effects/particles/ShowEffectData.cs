using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Effect that is rendered to a texture by its own camera, at a position far from the scene. Several images can share it.
/// </summary>
internal sealed class ShowEffectData
{
    private const float Spacing = 100f;
    private const int ColumnCount = 10;
    private const int TextureSize = 512;

    private readonly SceneObject gameObject;
    private readonly vorpack.Asset effectAsset;

    /// <summary>Creates an instance of the effect and the camera that renders it.</summary>
    /// <param name="effectAsset">Loaded template. Released when this object is destroyed.</param>
    /// <param name="root">Parent of all such effects.</param>
    /// <param name="slot">Grid position, unique among the effects.</param>
    public ShowEffectData(string effectName, vorpack.Asset effectAsset, Transform root, int slot, float scale)
    {
        (this.effectName, this.effectAsset, Slot) = (effectName, effectAsset, slot);
        gameObject = new SceneObject(effectName, root);
        var (row, column) = Math.DivRem(slot, ColumnCount);
        gameObject.Transform.LocalPosition = new Vector3(-Spacing * column, -Spacing * row, 0f);

        var effect = SceneObject.Instantiate((SceneObject)effectAsset.asset!, gameObject.Transform);
        effect.Transform.LocalScale = new Vector3(scale);
        effect.Active = true;
        effect.SetLayerWithChildren(Define.LayerIntUI);
        renderTexture = RenderTexture.GetTemporary(TextureSize, TextureSize, hasDepth: true, samples: 4);
        AddCamera();
    }

    public string effectName { get; }

    public RenderTexture renderTexture { get; }

    public int Slot { get; }

    /// <summary>Number of images that currently show the effect.</summary>
    public int refCount { get; private set; }

    /// <summary>Real time in seconds at which the last image released the effect.</summary>
    public double unuseTime { get; private set; }

    public void Get()
    {
        refCount++;
        gameObject.Active = true;
    }

    public void Release()
    {
        if (--refCount < 1)
        {
            unuseTime = Clock.RealNow;
            gameObject.Active = false;
        }
    }

    public void Destroy()
    {
        RenderTexture.Release(renderTexture);
        EngineObject.Destroy(gameObject);
        effectAsset.Release();
    }

    private void AddCamera()
    {
        var camera = new SceneObject("Camera", gameObject.Transform).AddComponent<Camera>();
        camera.Transform.LocalPosition = new Vector3(0f, 0f, -10f);
        (camera.ClearMode, camera.Background) = (ClearMode.Color, Color.Black);
        (camera.IsOrthographic, camera.Far, camera.CullingMask) = (true, 50f, 1 << Define.LayerIntUI);
        camera.Target = renderTexture;
    }
}
