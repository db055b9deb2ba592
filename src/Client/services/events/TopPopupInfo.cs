namespace FleetClient;

/// <summary>
/// A message for the player, raised with <see cref="EventIdDefine.Common_ShowTopPopup"/> and shown when those before it
/// are gone. What is left out has a default; an action that is missing hides its button, but one button always stays.
/// </summary>
public sealed class TopPopupInfo
{
    private static int id;

    /// <summary>The number of the request in this process.</summary>
    public int m_id { get; } = id++;

    public string? m_titleText { get; set; }

    public string? m_contentText { get; set; }

    public string? m_buttonCancleText { get; set; }

    public string? m_buttonOkText { get; set; }

    public Action? m_actionButtonCancle { get; set; }

    public Action? m_actionButtonOk { get; set; }

    /// <summary>Kept for those who set it; nothing reads it.</summary>
    public bool m_showNow { get; set; }
}
