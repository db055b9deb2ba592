namespace FleetClient;

/// <summary>
/// What was settled when the application was built, and the login clusters that every start fills in. One for the
/// process. The client and its scripts know the values by the names of these fields and by those of the properties.
/// Main thread.
/// </summary>
public sealed partial class XmlSetting
{
    /// <summary>Set once the settings have been read whole.</summary>
    public bool haveInit;

    public bool isDistribution;

    /// <summary>The id of the chosen cluster.</summary>
    public int sid;

    /// <summary>Whether newer content is fetched from the content server.</summary>
    public bool hotUpdate;

    public bool encrypt;

    /// <summary>Whether script files are stored scrambled.</summary>
    public bool encryptLuaFile;

    public bool isDebug;
    public bool useHttps;
    public int channel;
    public int language;

    /// <summary>Such as "1.0.0".</summary>
    public string version = "";

    /// <summary>The client's log switch.</summary>
    public bool isLog = true;

    /// <summary>By id, in the order in which they were first offered.</summary>
    public OrderedDictionary<int, Server> loginServerDic = [];

    /// <summary>Whether new players are guided.</summary>
    public bool m_isStartGuide = true;

    public bool m_isEnableSPPhysicsMove = true;

    /// <summary>Lets a developer command the ships of all camps.</summary>
    public bool m_canControlEnemySP;

    public bool m_isShowSPBuffInfo;
    public string m_editorHotUpdateURL = "";

    private XmlSetting()
    {
    }

    public static XmlSetting Instance { get; } = new();

    /// <summary>The content server to ask when the login proxy has named none.</summary>
    public string defaultResUrl { get; set; } = "http://127.0.0.1:8080/c1/hotUpdate/";

    public EAppEnv AppEnv { get; set; }

    /// <summary>Where players' logs go.</summary>
    public string LogServerSite { get; set; } = "";

    /// <summary>Where the logs of battles lie; {0} stands for the battle.</summary>
    public string FightLogSite { get; set; } = "";

    public bool IsDistribution { get => isDistribution; set => isDistribution = value; }

    public int Sid { get => sid; set => sid = value; }

    public bool HotUpdate { get => hotUpdate; set => hotUpdate = value; }

    public bool Encrypt { get => encrypt; set => encrypt = value; }

    public bool EncryptLuaFile { get => encryptLuaFile; set => encryptLuaFile = value; }

    public bool IsDebug { get => isDebug; set => isDebug = value; }

    public bool UseHttps { get => useHttps; set => useHttps = value; }

    public int Channel { get => channel; set => channel = value; }

    public int Language { get => language; set => language = value; }

    public string Version { get => version; set => version = value; }

    public bool IsLog { get => isLog; set => isLog = value; }

    public bool IsStartGuide { get => m_isStartGuide; set => m_isStartGuide = value; }

    public bool CanControlEnemySP { get => m_canControlEnemySP; set => m_canControlEnemySP = value; }

    public string EditorHotUpdateURL { get => m_editorHotUpdateURL; set => m_editorHotUpdateURL = value; }

    /// <summary>Kept for the main component, whose values this build does not take over.</summary>
    public void SetData(bool isStartGuide, bool canControlEnemySP, string editorHotUpdateURL)
    {
    }
}
