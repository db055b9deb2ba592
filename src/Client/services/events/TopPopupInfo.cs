namespace FleetClient;

/// <summary>
/// Message box request, raised with <see cref="EventIdDefine.Common_ShowTopPopup"/>. Requests are shown one after
/// another. Null texts have defaults. A null action hides its button, but at least one button is always shown.
/// </summary>
public sealed class TopPopupInfo
{
    private static int nextId;

    /// <summary>Number of the request, counted from the start of the client.</summary>
    public int m_id { get; } = nextId++;

    public string? m_titleText { get; set; }

    public string? m_contentText { get; set; }

    public string? m_buttonCancleText { get; set; }

    public string? m_buttonOkText { get; set; }

    public Action? m_actionButtonCancle { get; set; }

    public Action? m_actionButtonOk { get; set; }

    public bool m_showNow { get; set; }
}
