/*
 * Recolours an indicator through a property block, which overrides values per renderer and leaves
 * the shared material unchanged.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Colours of an indicator: those of its template, or a warning colour.</summary>
internal sealed class HintPaint(SceneObject? root)
{
    private static readonly Color warning = new(1f, 0.6f, 0f, 0.4f);
    private static readonly PropertyId tintColor = PropertyId.FromName("_TintColor");

    private readonly Renderer[] renderers = root?.GetComponentsInChildren<Renderer>(includeInactive: true) ?? [];
    private readonly PropertyBlock block = new();
    private bool isRed;

    public void SetRed(bool isRed)
    {
        if (this.isRed == isRed)
        {
            return;
        }

        this.isRed = isRed;
        foreach (var renderer in renderers)
        {
            // The block is reused for each renderer, so values from the previous one must go
            // first. Left empty, it removes the override and the template's colours return.
            block.Clear();
            if (isRed && renderer.SharedMaterial is { } material)
            {
                block.SetColor(material.HasProperty(tintColor) ? tintColor : PropertyIds.Color, warning);
            }

            renderer.SetPropertyBlock(block);
        }
    }
}
