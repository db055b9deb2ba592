namespace FleetClient;

/// <summary>
/// Build settings, and the login clusters received at startup. Singleton. Lua scripts use both the fields and the
/// properties, so keep their names. Main thread only.
/// </summary>
public sealed partial class XmlSetting
{
    /// <summary>True after all settings were loaded.</summary>
    public bool haveInit;

    public bool isDistribution;

    /// <summary>Id of the selected login cluster.</summary>
    public int sid;

    /// <summary>True to download newer content from the content server.</summary>
    public bool hotUpdate;

    public bool encrypt;

    /// <summary>True if script files are stored in obfuscated form.</summary>
    public bool encryptLuaFile;

    public bool isDebug;
    public bool useHttps;
    public int channel;
    public int language;

    /// <summary>Application version, for example "1.0.0".</summary>
    public string version = "";

    /// <summary>True to enable the client's log.</summary>
    public bool isLog = true;

    /// <summary>Login clusters by id, in the order in which they were received.</summary>
    public OrderedDictionary<int, Server> loginServerDic = [];

    /// <summary>True to show the tutorial to new players.</summary>
    public bool m_isStartGuide = true;

    public bool m_isEnableSPPhysicsMove = true;

    /// <summary>True to let a developer command the ships of all camps.</summary>
    public bool m_canControlEnemySP;

    public bool m_isShowSPBuffInfo;
    public string m_editorHotUpdateURL = "";

    private XmlSetting()
    {
    }

    public static XmlSetting Instance { get; } = new();

    /// <summary>URL of the content server if the login proxy provides none.</summary>
    public string defaultResUrl { get; set; } = "http://127.0.0.1:8080/c1/hotUpdate/";

    public EAppEnv AppEnv { get; set; }

    /// <summary>URL to which players' log files are uploaded.</summary>
    public string LogServerSite { get; set; } = "";

    /// <summary>URL from which battle logs are downloaded. {0} is replaced by the battle id.</summary>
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

    /// <summary>Does nothing. Still called by the main component, whose values this build ignores.</summary>
    public void SetData(bool isStartGuide, bool canControlEnemySP, string editorHotUpdateURL)
    {
    }
}
