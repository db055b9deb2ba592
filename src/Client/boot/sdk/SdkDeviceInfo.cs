namespace FleetClient;

/// <summary>Device information from the publisher's platform. Fields are named as in its JSON.</summary>
public sealed class SdkDeviceInfo
{
    public string mac = "";
    public string ip = "";
    public string osVer = "";

    /// <summary>Device model. Depending on the request, it is in this field or in <see cref="terminInfo"/>.</summary>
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
