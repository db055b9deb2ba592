namespace FleetClient;

/// <summary>What the publisher's platform tells of the device, as JSON with these names.</summary>
public sealed class SdkDeviceInfo
{
    public string mac = "";
    public string ip = "";
    public string osVer = "";

    /// <summary>The model of the device. Which of the two names it comes under depends on the request.</summary>
    public string termInfo = "";
    public string terminInfo = "";
    public string idfa = "";
    public string new_version = "";
    public string new_caid = "";
    public string last_version = "";
    public string last_caid = "";
    public string oaid = "";
    public string imei = "";
    public string androidId = "";
    public string serialno = "";
    public string is_xposed = "";
}
