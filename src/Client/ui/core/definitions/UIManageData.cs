namespace FleetClient;

/// <summary>
/// Settings of a panel, from its row in the table <see cref="Orv.Config.UIManage"/>, where the members are described.
/// Each request returns a new instance.
/// </summary>
public sealed class UIManageData
{
    public int m_id { get; init; }

    public int m_panelId { get; init; }

    public int m_resourceId { get; init; }

    /// <summary>
    /// Layer of the panel. 0 is the base layer: its panels have longer animations and wait for the end of the loading screen.
    /// </summary>
    public int m_layer { get; init; }

    public int m_needAlphaAnim { get; init; }

    public int m_mask { get; init; }

    public string m_maskColor { get; init; } = "";

    public List<int>? m_coinIds { get; init; }

    public List<int>? m_maxCoinData { get; init; }

    public List<int>? m_backId { get; init; }

    public int m_specialBack { get; init; }

    public string m_name { get; init; } = "";

    public bool m_autoScreen { get; init; }

    /// <summary>Id of the panel's first help text, or 0 for none.</summary>
    public int m_explainId { get; init; }

    public int m_queuePriority { get; init; }

    /// <summary>Seconds for which the closed panel stays cached. Below 1, it is destroyed when it closes.</summary>
    public int m_cacheTime { get; init; }

    public string m_notes { get; init; } = "";

    public string m_templateName { get; init; } = "";

    public int m_discarded { get; init; }

    public string m_resNameFull { get; init; } = "";

    public int m_fullScreen { get; init; }
}
