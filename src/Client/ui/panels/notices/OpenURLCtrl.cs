using FleetEngine;

namespace FleetClient;

/// <summary>
/// Opens web pages for the scripts in the system's browser. The in-game browser panel (177) isn't used on desktops.
/// </summary>
[Scripted]
[PanelController(PanelIdEnum.OpenURLPanel)]
public sealed class OpenURLCtrl : BaseCtrlSingleton<OpenURLCtrl>
{
    /// <summary>Page shown by the in-game browser panel. Always "" on desktops.</summary>
    public string Url { get; private set; } = "";

    public void OpenURL(string? url)
    {
        if (!string.IsNullOrEmpty(url))
        {
            App.OpenWebPage(url);
        }
    }

    /// <summary>Does nothing on desktops, where the browser shows the page.</summary>
    public void Close()
    {
    }
}
