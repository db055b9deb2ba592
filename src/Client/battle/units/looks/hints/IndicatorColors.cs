/*
 * Switches an indicator between its template's colours and a warning colour by setting property
 * blocks on its renderers, so the shared materials stay unchanged.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Colours of an indicator: those of its template, or a warning colour.</summary>
internal sealed class IndicatorColors(SceneObject? root)
{
    private static readonly Color warningColor = new(1f, 0.6f, 0f, 0.4f);
    private static readonly PropertyId tintColorId = PropertyId.FromName("_TintColor");

    private readonly Renderer[] renderers = root?.GetComponentsInChildren<Renderer>(includeInactive: true) ?? [];
    private readonly PropertyBlock propertyBlock = new();
    private bool isWarning;

    public void SetWarning(bool isWarning)
    {
        // Starts as false, so a first call with false does nothing.
        if (this.isWarning == isWarning)
        {
            return;
        }

        this.isWarning = isWarning;
        foreach (var renderer in renderers)
        {
            propertyBlock.Clear();
            if (isWarning && renderer.SharedMaterial is { } material)
            {
                // Shaders differ in the name of their colour property, so _TintColor is used where
                // the material has it, otherwise the general colour.
                propertyBlock.SetColor(material.HasProperty(tintColorId) ? tintColorId : PropertyIds.Color, warningColor);
            }

            renderer.SetPropertyBlock(propertyBlock);
        }
    }
}
