using FleetEngine;

namespace FleetClient;

/// <summary>Lets a fragment of a destroyed object cool down and dissolve.</summary>
public sealed class DissolveComponent : Component, IFrameUpdate
{
    /// <summary>Slightly above 1, so that no pixel remains visible.</summary>
    private const float Gone = 1.01f;

    private static readonly PropertyId heatId = PropertyId.FromName("_Heat");
    private static readonly PropertyId disintegrateFactor = PropertyId.FromName("_DisintegrateFactor");
    private static readonly PropertyId dissolveEdgeId = PropertyId.FromName("_DissolveEdge");
    private static readonly PropertyId dissolveColorId = PropertyId.FromName("_DissolveColor");

    private readonly PropertyBlock materialPropertyBlock = new();
    private MeshRenderer[] meshRenderers = [];
    private float dissolveTime;
    private float perDissolve;
    private float curTime;
    private float curDissolveFactor;
    private bool inDissolve;

    /// <param name="colour">Colour of the dissolving edge.</param>
    /// <param name="edge">Width of the dissolving edge.</param>
    /// <param name="factor">Unused: the shader determines the pattern. Exists because templates set it.</param>
    /// <param name="time">Duration in seconds.</param>
    public void StartDissolve(Color colour, float edge, float factor, float time)
    {
        RecoverDissolve();
        materialPropertyBlock.SetColor(dissolveColorId, colour);
        materialPropertyBlock.SetFloat(dissolveEdgeId, edge);
        (curTime, curDissolveFactor, inDissolve, dissolveTime) = (0f, 0f, true, time);

        // Constant steps look smoother than steps that depend on each frame's duration.
        perDissolve = Gone / time / MathF.Max(Clock.MeasuredFrameRate, 1f);
    }

    public void FrameUpdate()
    {
        if (!inDissolve || Clock.EffectDelta == 0f)
        {
            return;
        }

        // At a falling frame rate the steps aren't enough, so the fragment is hidden when the time is over.
        inDissolve = curTime <= dissolveTime;
        curTime += Clock.Delta;
        curDissolveFactor = inDissolve ? curDissolveFactor + perDissolve : Gone;
        Show(curDissolveFactor);
    }

    /// <param name="heat">Heat of the broken edges: 0 is cold, 1 glows, higher values are brighter.</param>
    public void SetHeat(float heat)
    {
        materialPropertyBlock.SetFloat(heatId, heat);
        Apply();
    }

    /// <summary>Makes the fragment fully visible again.</summary>
    public void RecoverDissolve()
    {
        inDissolve = false;
        Show(0f);
    }

    protected override void OnStarted() => meshRenderers = Owner.GetComponentsInChildren<MeshRenderer>();

    private void Show(float factor)
    {
        materialPropertyBlock.SetFloat(disintegrateFactor, factor);
        Apply();
    }

    private void Apply()
    {
        for (var i = 0; i < meshRenderers.Length; i++)
        {
            meshRenderers[i].SetPropertyBlock(materialPropertyBlock);
        }
    }
}
