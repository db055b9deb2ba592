namespace FleetClient;

/// <summary>The build settings, and the login clusters that the start-up fills in. One for the process.</summary>
public sealed class XmlSetting
{
    private XmlSetting()
    {
    }

    public static XmlSetting Instance { get; } = new();

    /// <summary>The id of the chosen server.</summary>
    public int sid { get; set; }

    /// <summary>Whether newer content is fetched from the content server.</summary>
    public bool hotUpdate { get; set; }

    /// <summary>The content server to ask when the login proxy has named none.</summary>
    public string defaultResUrl { get; set; } = "http://127.0.0.1:8080/c1/hotUpdate/";

    /// <summary>The client's log switch.</summary>
    public bool isLog { get; set; } = true;

    /// <summary>Whether new players are guided.</summary>
    public bool m_isStartGuide { get; set; }
}
