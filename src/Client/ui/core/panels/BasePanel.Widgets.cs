using FleetEngine;

namespace FleetClient;

// How a panel gets at its widgets.
public abstract partial class BasePanel
{
    private readonly List<Action> connections = [];

    /// <summary>Where the panel looks for its widgets: those that its template names, unless it says otherwise.</summary>
    protected UIReference? Widgets { get; set; }

    /// <summary>The widget that the template has under this name; none, with a line in the log, without it.</summary>
    protected T? Find<T>(string name) where T : class
    {
        if (Widgets?.GetComponentByName(name) is T widget)
        {
            return widget;
        }

        Logger.LogErrorUnlimited(
            $"Panel {UIDefine.Describe(m_panelContainer.PanelId)} has no {typeof(T).Name} named \"{name}\".");
        return null;
    }

    /// <summary>Has clicks on a button handled for as long as the panel lives.</summary>
    protected void OnClick(string name, Action handler)
    {
        if (Find<Button>(name) is { } button)
        {
            button.Clicked += handler;
            connections.Add(() => button.Clicked -= handler);
        }
    }

    /// <summary>Has something done whenever a toggle goes on, for as long as the panel lives.</summary>
    protected void OnSwitchedOn(Toggle? toggle, Action handler)
    {
        if (toggle is not null)
        {
            toggle.ValueChanged += Hear;
            connections.Add(() => toggle.ValueChanged -= Hear);
        }

        void Hear(bool isOn)
        {
            if (isOn)
            {
                handler();
            }
        }
    }

    /// <summary>Has the values of a slider handled for as long as the panel lives.</summary>
    protected void OnMoved(Slider? slider, Action<float> handler)
    {
        if (slider is not null)
        {
            slider.ValueChanged += handler;
            connections.Add(() => slider.ValueChanged -= handler);
        }
    }

    private void Disconnect()
    {
        connections.ForEach(static disconnect => disconnect());
        connections.Clear();
    }
}
