using FleetEngine;

namespace FleetClient;

/// <summary>Lets a piece of something broken cool down and dissolve.</summary>
public sealed class DissolveComponent : Component, IFrameUpdate
{
    /// <summary>A little more than all, so that no grain is left.</summary>
    private const float Gone = 1.01f;

    private static readonly PropertyId heatId = PropertyId.Of("_Heat");
    private static readonly PropertyId disintegrateFactor = PropertyId.Of("_DisintegrateFactor");
    private static readonly PropertyId dissolveEdgeId = PropertyId.Of("_DissolveEdge");
    private static readonly PropertyId dissolveColorId = PropertyId.Of("_DissolveColor");

    private readonly PropertyBlock materialPropertyBlock = new();
    private IReadOnlyList<MeshRenderer> meshRenderers = [];
    private float dissolveTime;
    private float perDissolve;
    private float curTime;
    private float curDissolveFactor;
    private bool inDissolve;

    /// <param name="colour">What burns at the edge of what is left.</param>
    /// <param name="edge">How wide that is.</param>
    /// <param name="factor">Kept for templates: the grain is the shader's.</param>
    /// <param name="time">Seconds.</param>
    public void StartDissolve(Color colour, float edge, float factor, float time)
    {
        RecoverDissolve();
        materialPropertyBlock.SetColor(dissolveColorId, colour);
        materialPropertyBlock.SetFloat(dissolveEdgeId, edge);
        (curTime, curDissolveFactor, inDissolve, dissolveTime) = (0f, 0f, true, time);

        // Steps of one size look smoother than steps that follow each frame's time.
        perDissolve = Gone / time / MathF.Max(Clock.MeasuredFrameRate, 1f);
    }

    public void FrameUpdate()
    {
        if (!inDissolve)
        {
            return;
        }

        // Frames may have become slower than they were at the beginning: nothing is left when the time is over.
        inDissolve = curTime <= dissolveTime;
        curTime += Clock.Delta;
        curDissolveFactor = inDissolve ? curDissolveFactor + perDissolve : Gone;
        Show(curDissolveFactor);
    }

    /// <param name="heat">Of the edges where it is torn: 0 is cold, 1 glows, more shines.</param>
    public void SetHeat(float heat)
    {
        materialPropertyBlock.SetFloat(heatId, heat);
        Apply();
    }

    /// <summary>The piece is whole again.</summary>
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
        for (var i = 0; i < meshRenderers.Count; i++)
        {
            meshRenderers[i].SetPropertyBlock(materialPropertyBlock);
        }
    }
}
