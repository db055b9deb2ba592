using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// An effect that a camera of its own films, far away from every scene, for the pictures that show it.
/// </summary>
internal sealed class ShowEffectData
{
    private const float Spacing = 100f;
    private const int ColumnCount = 10;
    private const int PictureSize = 512;

    private readonly SceneObject gameObject;
    private readonly vorpack.Asset template;

    /// <param name="effectName">The effect's name.</param>
    /// <param name="template">The loaded template; given back at the end.</param>
    /// <param name="root">Where all of these stand.</param>
    /// <param name="slot">The place there, which no other has.</param>
    /// <param name="scale">How large the effect is.</param>
    public ShowEffectData(string effectName, vorpack.Asset template, Transform root, int slot, float scale)
    {
        (this.effectName, this.template, Slot) = (effectName, template, slot);
        gameObject = new SceneObject(effectName, root);
        var (row, column) = Math.DivRem(slot, ColumnCount);
        gameObject.Transform.LocalPosition = new Vector3(-Spacing * column, -Spacing * row, 0f);

        var effect = SceneObject.Instantiate((SceneObject)template.asset!, gameObject.Transform);
        effect.Transform.LocalScale = new Vector3(scale);
        effect.Active = true;
        effect.SetLayerWithChildren(Define.LayerIntUI);
        renderTexture = RenderTexture.Borrow(PictureSize, PictureSize, hasDepth: true, samples: 4);
        AddCamera();
    }

    public string effectName { get; }

    public RenderTexture renderTexture { get; }

    public int Slot { get; }

    /// <summary>How many pictures show it.</summary>
    public int refCount { get; private set; }

    /// <summary>When the last picture let go of it, in real seconds.</summary>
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
        template.Release();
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
