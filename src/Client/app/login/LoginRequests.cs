/*
 * Builds two authentication messages, one from a name and password and one from the data of a
 * platform login. Each takes the server id from the settings at the moment it is created. For the
 * platform variant, DescribeDevice merges local device data, the JSON report parsed by
 * ReadDeviceInfo and properties of the SDK into one ClientInfo.
 */
using System.Text.Json;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Creates the login requests for the login site: account or platform login, with data of this device.
/// </summary>
internal static class LoginRequests
{
    public static C2SAuth Create(string accountName, string password) => new()
    {
        accountName = accountName,
        password = password,
        serverId = XmlSetting.Instance.sid,
        clientInfo = new ClientInfo { device = Device.Model, osType = Device.OperatingSystemName },
    };

    public static C2SSDKAuth Create(QuorvexLoginData login) => new()
    {
        userId = login.userId,
        game = login.game,
        channelNo = login.channelNo,
        token = login.token,
        serverId = XmlSetting.Instance.sid,
        clientInfo = DescribeDevice(QuorvexSdk.Instance),
    };

    private static ClientInfo DescribeDevice(QuorvexSdk platform)
    {
        var known = ReadDeviceInfo(platform.GetDeviceInfo("0"));
        // The report may be null: osVersion, imei, terminInfo and mac are then null too, while
        // device and osType are still set.
        return new ClientInfo
        {
            device = Device.Model,
            osType = Device.OperatingSystemName,
            osVersion = known?.osVer,
            imei = known?.imei,
            terminInfo = known?.terminInfo,
            mac = known?.mac,
            edition = XmlSetting.Instance.version,
            sdkVersion = platform.GetProperties(PropEnum.sdkVersionName),
            media = platform.GetProperties(PropEnum.media),
            extend = JsonHelper.EscapeString(platform.GetDeviceInfo("5") ?? ""),
        };
    }

    /// <summary>
    /// An empty report yields null silently, and text that raises a JsonException yields null with
    /// a log entry. DescribeDevice treats both alike.
    /// </summary>
    private static SdkDeviceInfo? ReadDeviceInfo(string? text)
    {
        try
        {
            return string.IsNullOrEmpty(text) ? null : Orv.JsonHelper.FromJson<SdkDeviceInfo>(text);
        }
        catch (JsonException error)
        {
            Logger.LogErrorUnlimited($"sdk获取设备信息异常：{error.Message}");
            return null;
        }
    }
}
