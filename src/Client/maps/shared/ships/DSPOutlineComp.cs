using FleetEngine;

namespace FleetClient;

/// <summary>
/// Appearance of a ship's hull: orange outline while protected after a fight, translucent while invisible, dissolving during
/// the explosion. Hulls without such an effect use their material unchanged, so that they can be drawn in one batch.
/// </summary>
public sealed class DSPOutlineComp(SceneObject model)
{
    private const float Amount = 0.6f;

    /// <summary>
    /// Line width in pixels at an outline value of 1. Ships are so small on maps that a wider line would fill them.
    /// </summary>
    private const float OutlineWidthPixels = 2.5f;

    private const float RimPower = 3.5f;

    private static readonly PropertyId outlineColor = PropertyId.FromName("_OutlineColor");
    private static readonly PropertyId outline = PropertyId.FromName("_Outline");
    private static readonly PropertyId outlinePixels = PropertyId.FromName("_OutlinePixels");
    private static readonly PropertyId outlineState = PropertyId.FromName("_OutlineState");
    private static readonly PropertyId rimPower = PropertyId.FromName("_RimPower");
    private static readonly PropertyId rimColor = PropertyId.FromName("_RimColor");
    private static readonly PropertyId dissolveColor = PropertyId.FromName("_DissolveColor");
    private static readonly PropertyId stealthAmount = PropertyId.FromName("_Captain_Skill_023");

    private static readonly Color protectionColor = new(1f, 160 / 255f, 0f);
    private static readonly Color glowColor = new(1f, 200 / 255f, 1 / 255f);
    private static readonly Color burnColor = new(1f, 0.45f, 0.12f);

    // Include inactive renderers, as the fleet may be hidden now. The first one is the hull, the others are engine flames.
    private readonly MeshRenderer[] m_meshRenderers = model.GetComponentsInChildren<MeshRenderer>(includeInactive: true);
    private readonly PropertyBlock m_materialPropertyBlock = new();
    private bool isOutlined;
    private bool isStealthy;
    private float burntFraction;

    public void ShowOutline(bool isVisible)
    {
        isOutlined = isVisible;
        Apply();
    }

    public void ShowStealth(bool isVisible)
    {
        isStealthy = isVisible;
        Apply();
    }

    /// <summary>Shows how much of the hull has burnt away, from 0 to 1.</summary>
    public void SetBurntFraction(float fraction)
    {
        burntFraction = fraction;
        for (var i = 1; i < m_meshRenderers.Length; i++)
        {
            m_meshRenderers[i].Enabled = false;
        }

        Apply();
    }

    /// <summary>Writes the properties of all effects together, because they replace the renderer's previous block.</summary>
    private void Apply()
    {
        m_materialPropertyBlock.Clear();
        if (isOutlined)
        {
            m_materialPropertyBlock.SetColor(outlineColor, protectionColor);
            m_materialPropertyBlock.SetFloat(outline, Amount);
            m_materialPropertyBlock.SetFloat(outlinePixels, OutlineWidthPixels);
            m_materialPropertyBlock.SetFloat(outlineState, 1f);
            m_materialPropertyBlock.SetFloat(rimPower, RimPower);
            m_materialPropertyBlock.SetColor(rimColor, glowColor);
        }

        if (isStealthy)
        {
            m_materialPropertyBlock.SetFloat(stealthAmount, 1f);
        }

        if (burntFraction > 0f)
        {
            m_materialPropertyBlock.SetFloat(Define.ShaderPropertyId_DisintegrateAmount, burntFraction);
            m_materialPropertyBlock.SetColor(dissolveColor, burnColor);
        }

        foreach (var renderer in m_meshRenderers)
        {
            renderer.SetPropertyBlock(m_materialPropertyBlock);
        }
    }
}
