namespace FleetClient;

/// <summary>The steps of an update that are reported.</summary>
public enum EHotupdateTracking
{
    HotUpdateStart = 1,
    HotUpdateComplete = 2,
    ForceUpdatePkg = 3,
    Use4GDownloadPopTips = 101,
    Use4GDownloadContinue = 102,
}

/// <summary>Reports one step of an update. It names the device, so it never goes to the log.</summary>
public sealed class HotUpdateClientInfo
{
    /// <summary>The number of an <see cref="EHotupdateTracking"/>.</summary>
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
