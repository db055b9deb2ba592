using FleetEngine;

namespace FleetClient;

public abstract partial class BasePanel
{
    private readonly List<Action> disconnectActions = [];

    /// <summary>Object through which the panel finds its controls, by default the entries of its template.</summary>
    protected UIReference? Widgets { get; set; }

    /// <summary>Returns a control by its name in the template. Logs an error and returns null if it doesn't exist.</summary>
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

    /// <summary>Handles clicks on a button until the panel is destroyed.</summary>
    protected void OnClick(string name, Action handler)
    {
        if (Find<Button>(name) is { } button)
        {
            button.Clicked += handler;
            disconnectActions.Add(() => button.Clicked -= handler);
        }
    }

    /// <summary>Calls a handler whenever a toggle is switched on, until the panel is destroyed.</summary>
    protected void OnSwitchedOn(Toggle? toggle, Action handler)
    {
        if (toggle is not null)
        {
            toggle.ValueChanged += OnToggled;
            disconnectActions.Add(() => toggle.ValueChanged -= OnToggled);
        }

        void OnToggled(bool isOn)
        {
            if (isOn)
            {
                handler();
            }
        }
    }

    /// <summary>Handles value changes of a slider until the panel is destroyed.</summary>
    protected void OnSliderChanged(Slider? slider, Action<float> handler)
    {
        if (slider is not null)
        {
            slider.ValueChanged += handler;
            disconnectActions.Add(() => slider.ValueChanged -= handler);
        }
    }

    private void Disconnect()
    {
        disconnectActions.ForEach(static disconnect => disconnect());
        disconnectActions.Clear();
    }
}
