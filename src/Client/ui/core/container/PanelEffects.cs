using FleetEngine;

namespace FleetClient;

/// <summary>The effects in a panel. Searched on every call, because effects can be added later.</summary>
internal sealed class PanelEffects(SceneObject root)
{
    private readonly List<IPanelEffect> effects = [];

    /// <inheritdoc cref="IPanelEffect.CheckSortingLayer"/>
    public void UpdateSortOrder(int order)
    {
        FindEffects();
        foreach (var effect in effects)
        {
            effect.CheckSortingLayer(order);
        }
    }

    /// <inheritdoc cref="IPanelEffect.SetRendererEnable"/>
    public void SetVisible(bool isShown)
    {
        FindEffects();
        foreach (var effect in effects)
        {
            effect.SetRendererEnable(isShown);
        }
    }

    private void FindEffects()
    {
        effects.Clear();
        if (EngineObject.Exists(root))
        {
            root.GetComponentsInChildren(effects, includeInactive: true);
        }
    }
}
