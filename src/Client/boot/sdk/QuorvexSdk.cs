namespace FleetClient;

/// <summary>
/// Interface to the publisher's platform: accounts, payments, web pages, device information and analytics. Responses are
/// JSON. Main thread only.
/// </summary>
public abstract class QuorvexSdk : QuorvexEvent
{
    private static QuorvexSdk? instance;

    /// <summary>True if players log in through the platform. Always false in an editor.</summary>
    public static bool IsUsed => Orv.GlobalDefine.IsEnableQuorvexSDK && !Orv.GlobalDefine.IsEditor;

    /// <summary>
    /// Implementation for this system. Desktops have no platform, so this is <see cref="QuorvexSdkDefault"/>.
    /// </summary>
    public static QuorvexSdk Instance
    {
        get
        {
            QuorvexSdkCallBack.Init();
            return instance ??= new QuorvexSdkDefault();
        }
    }

    public abstract void Init();

    public abstract void Login(Action<string>? onLogin);

    public abstract void Pay(string param, Action<string>? onPaid);

    public abstract void Logout(Action<string>? onLogout);

    /// <summary>Asks the platform whether the application may quit.</summary>
    /// <param name="hasDialog">True to let the platform ask the player first.</param>
    /// <param name="extraData">Additional data for the platform.</param>
    /// <param name="onQuit">Called when the application should quit.</param>
    public abstract void Quit(bool hasDialog, string extraData, Action<string>? onQuit);

    public abstract void AccountCenter();

    public abstract void AccountCenter(string jsonString);

    public abstract void SwitchAccount(string type);

    public abstract void Helper();

    /// <summary>
    /// Returns JSON with the members of <see cref="SdkDeviceInfo"/> for "0" and "1", or a text for logins for "5".
    /// </summary>
    public abstract string GetDeviceInfo(string encode);

    /// <summary>Requests device information, which the platform passes to a callback.</summary>
    /// <param name="encode">See the other overload.</param>
    /// <param name="callbackName">Name of a method of <see cref="QuorvexSdkCallBack"/>, like all string callbacks here.</param>
    public abstract void GetDeviceInfo(string encode, string callbackName);

    public abstract void ShowHelpPage();

    public abstract string GetProperties(PropEnum prop);

    public virtual void ShowWebView(string param)
    {
    }

    public virtual void EventReport(string pluginName, string eventKey, string eventValue)
    {
    }

    /// <summary>Sends an analytics event.</summary>
    /// <param name="eventKey">Name of the event.</param>
    /// <param name="eventValue">Properties of the event as a JSON object.</param>
    public virtual void ShushuReport(string eventKey, string eventValue)
    {
    }

    public virtual string GetNetworkUid() => "";

    public virtual void ReportNetworkLog(string urlJson, string log)
    {
    }

    public virtual void CheckNetWorkStatus(string callbackName)
    {
    }

    /// <summary>Opens a page of the platform, such as "License".</summary>
    public virtual void Start(string pluginName, string param, string callbackName)
    {
    }

    public virtual string Start(string pluginName, string param) => "";

    public virtual void Share(string manager, string param, string callbackName)
    {
    }

    public virtual void SetZoneId(string zoneId)
    {
    }

    public virtual void Redeem(string param)
    {
    }

    public virtual void ShowStoreReview()
    {
    }

    public virtual void LoginReport(string data)
    {
    }

    public virtual void CreateRoleReport(string data)
    {
    }

    public virtual void LevelUpReport(string data)
    {
    }

    public virtual void SetGlobalNotificationListener(string callbackName)
    {
    }
}
