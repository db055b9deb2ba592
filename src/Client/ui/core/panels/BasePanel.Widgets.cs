using FleetEngine;

namespace FleetClient;

// How a panel gets at its widgets.
public abstract partial class BasePanel
{
    private readonly List<(Button Button, Action Handler)> clicks = [];

    /// <summary>The widget that the template has under this name; none, with a line in the log, without it.</summary>
    protected T? Find<T>(string name) where T : class
    {
        if (UIReference?.GetComponentByName(name) is T widget)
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
            clicks.Add((button, handler));
        }
    }

    private void RemoveClicks()
    {
        foreach (var (button, handler) in clicks)
        {
            button.Clicked -= handler;
        }

        clicks.Clear();
    }
}
