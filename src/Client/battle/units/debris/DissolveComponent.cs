using FleetEngine;

namespace FleetClient;

/// <summary>Lets a fragment of a destroyed object cool down and dissolve.</summary>
public sealed class DissolveComponent : Component, IFrameUpdate
{
    /// <summary>Slightly above 1, so that no pixel remains visible.</summary>
    private const float FullyDissolved = 1.01f;

    private static readonly PropertyId heatId = PropertyId.FromName("_Heat");
    private static readonly PropertyId disintegrateFactorId = PropertyId.FromName("_DisintegrateFactor");
    private static readonly PropertyId dissolveEdgeId = PropertyId.FromName("_DissolveEdge");
    private static readonly PropertyId dissolveColorId = PropertyId.FromName("_DissolveColor");

    private readonly PropertyBlock materialPropertyBlock = new();
    private MeshRenderer[] meshRenderers = [];
    private float dissolveTime;
    private float dissolvePerFrame;
    private float elapsedTime;
    private float curDissolveFactor;
    private bool isDissolving;

    /// <param name="colour">Colour of the dissolving edge.</param>
    /// <param name="edgeWidth">Width of the dissolving edge.</param>
    /// <param name="factor">Ignored: the shader determines the pattern.</param>
    /// <param name="duration">Duration in seconds.</param>
    public void StartDissolve(Color colour, float edgeWidth, float factor, float duration)
    {
        RecoverDissolve();
        materialPropertyBlock.SetColor(dissolveColorId, colour);
        materialPropertyBlock.SetFloat(dissolveEdgeId, edgeWidth);
        (elapsedTime, curDissolveFactor, isDissolving, dissolveTime) = (0f, 0f, true, duration);

        // Constant steps look smoother than steps that depend on each frame's duration.
        dissolvePerFrame = FullyDissolved / duration / MathF.Max(Clock.MeasuredFrameRate, 1f);
    }

    public void FrameUpdate()
    {
        if (!isDissolving || Clock.EffectDelta == 0f)
        {
            return;
        }

        // At a falling frame rate the steps aren't enough, so the fragment is hidden when the time is over.
        isDissolving = elapsedTime <= dissolveTime;
        elapsedTime += Clock.Delta;
        curDissolveFactor = isDissolving ? curDissolveFactor + dissolvePerFrame : FullyDissolved;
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
        isDissolving = false;
        Show(0f);
    }

    protected override void OnStarted() => meshRenderers = Owner.GetComponentsInChildren<MeshRenderer>();

    private void Show(float factor)
    {
        materialPropertyBlock.SetFloat(disintegrateFactorId, factor);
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
