using FleetEngine;

namespace FleetClient;

/// <summary>All effects in a panel, looked up each time, as some come later than the panel.</summary>
internal sealed class PanelEffects(SceneObject root)
{
    private readonly List<IPanelEffect> m_bindEffects = [];

    /// <inheritdoc cref="IPanelEffect.CheckSortingLayer"/>
    public void Sort(int order)
    {
        Collect();
        foreach (var effect in m_bindEffects)
        {
            effect.CheckSortingLayer(order);
        }
    }

    /// <inheritdoc cref="IPanelEffect.SetRendererEnable"/>
    public void Show(bool isShown)
    {
        Collect();
        foreach (var effect in m_bindEffects)
        {
            effect.SetRendererEnable(isShown);
        }
    }

    private void Collect()
    {
        m_bindEffects.Clear();
        if (EngineObject.Exists(root))
        {
            root.GetComponentsInChildren(m_bindEffects, includeInactive: true);
        }
    }
}
