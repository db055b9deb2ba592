namespace FleetClient;

/// <summary>Steps of a content update that are reported to the login server.</summary>
public enum EHotupdateTracking
{
    HotUpdateStart = 1,
    HotUpdateComplete = 2,
    ForceUpdatePkg = 3,
    Use4GDownloadPopTips = 101,
    Use4GDownloadContinue = 102,
}

/// <summary>Report about a step of a content update. Identifies the device, so never log it.</summary>
public sealed class HotUpdateClientInfo
{
    /// <summary>Step of the update: the number of an <see cref="EHotupdateTracking"/> value.</summary>
    public string tracking = "";
    public int size;
    public string channel = "";
    public string clientVer = "";
    public string media = "";
    public string osVer = "";
    public string terminInfo = "";
    public string mac = "";
    public string imei = "";
    public string ip = "";
    public string extend = "";
}
