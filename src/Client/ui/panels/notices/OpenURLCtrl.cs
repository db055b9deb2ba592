using FleetEngine;

namespace FleetClient;

/// <summary>Opens web pages for the scripts. A desktop has a browser for that, so their panel 177 stays closed.</summary>
[Scripted]
[PanelController(PanelIdEnum.OpenURLPanel)]
public sealed class OpenURLCtrl : BaseCtrlSingleton<OpenURLCtrl>
{
    /// <summary>The page that panel 177 shows; "" where the browser shows it.</summary>
    public string Url { get; private set; } = "";

    public void OpenURL(string? url)
    {
        if (!string.IsNullOrEmpty(url))
        {
            App.OpenAddress(url);
        }
    }

    /// <summary>Closes the page where the game itself shows it.</summary>
    public void Close()
    {
    }
}
