namespace FleetClient;

/// <summary>
/// The publisher's platform: accounts, payment, its web pages, what it knows of the device, and reports. Answers come
/// as JSON text. Main thread.
/// </summary>
public abstract class QuorvexSdk : QuorvexEvent
{
    private static QuorvexSdk? instance;

    /// <summary>Whether players log in through the platform. Inside an editor they never do.</summary>
    public static bool IsUsed => Orv.GlobalDefine.IsEnableQuorvexSDK && !Orv.GlobalDefine.IsEditor;

    /// <summary>
    /// The platform of this machine. There is none for desktops, so it is the one that answers by itself.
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

    public abstract void Login(Action<string>? loginEvent);

    public abstract void Pay(string param, Action<string>? payEvent);

    public abstract void Logout(Action<string>? logoutEvent);

    /// <param name="hasDialog">Whether the platform asks the player first.</param>
    /// <param name="extField">For the platform.</param>
    /// <param name="quitEvent">Quits the application.</param>
    public abstract void Quit(bool hasDialog, string extField, Action<string>? quitEvent);

    public abstract void AccountCenter();

    public abstract void AccountCenter(string jsonString);

    public abstract void SwitchAccount(string type);

    public abstract void Helper();

    /// <summary>
    /// With "0" and "1" a JSON text with the members of <see cref="SdkDeviceInfo"/>, with "5" a text for logins.
    /// </summary>
    public abstract string GetDeviceInfo(string encode);

    /// <param name="encode">As above.</param>
    /// <param name="callback">A method of <see cref="QuorvexSdkCallBack"/>, as all callbacks that are texts.</param>
    public abstract void GetDeviceInfo(string encode, string callback);

    public abstract void ShowHelpPage();

    public abstract string GetProperties(PropEnum prop);

    public virtual void ShowWebView(string param)
    {
    }

    public virtual void EventReport(string plugName, string eventKey, string eventValue)
    {
    }

    /// <summary>Tells the analytics of an event.</summary>
    /// <param name="eventKey">Its name.</param>
    /// <param name="eventValue">Its properties as a JSON object.</param>
    public virtual void ShushuReport(string eventKey, string eventValue)
    {
    }

    public virtual string GetNetworkUid() => "";

    public virtual void ReportNetworkLog(string urlJson, string log)
    {
    }

    public virtual void CheckNetWorkStatus(string NetWorkcallback)
    {
    }

    /// <summary>Opens one of the platform's own pages, such as "License".</summary>
    public virtual void Start(string plugName, string param, string StartCallBack)
    {
    }

    public virtual string Start(string plugName, string param) => "";

    public virtual void Share(string manager, string param, string callback)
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

    public virtual void SetGlobalNotificationListener(string GlobalNotificationCallBack)
    {
    }
}
