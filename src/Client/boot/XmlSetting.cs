namespace FleetClient;

/// <summary>The build settings, and the login clusters that the start-up fills in. One for the process.</summary>
public sealed class XmlSetting
{
    private XmlSetting()
    {
    }

    public static XmlSetting Instance { get; } = new();

    /// <summary>The client's log switch.</summary>
    public bool isLog { get; set; } = true;

    /// <summary>Whether new players are guided.</summary>
    public bool m_isStartGuide { get; set; }
}
