/*
 * Turns a login into the message for the login site. Both public Create overloads add the server
 * id from XmlSetting; the account one describes the device by model and system name alone, while
 * the platform one lets CreateClientInfo add what QuorvexSdk reports. That report is optional: if
 * ParseDeviceInfo can't read it, the request is still built.
 */
using System.Text.Json;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Creates the login requests for the login site: account or platform login, with data of this device.
/// </summary>
internal static class LoginRequestFactory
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
        clientInfo = CreateClientInfo(QuorvexSdk.Instance),
    };

    private static ClientInfo CreateClientInfo(QuorvexSdk platform)
    {
        // A null result leaves osVersion, imei, terminInfo and mac null; the other fields don't
        // depend on it.
        var deviceInfo = ParseDeviceInfo(platform.GetDeviceInfo("0"));
        return new ClientInfo
        {
            device = Device.Model,
            osType = Device.OperatingSystemName,
            osVersion = deviceInfo?.osVer,
            imei = deviceInfo?.imei,
            terminInfo = deviceInfo?.terminInfo,
            mac = deviceInfo?.mac,
            edition = XmlSetting.Instance.version,
            sdkVersion = platform.GetProperties(PropEnum.sdkVersionName),
            media = platform.GetProperties(PropEnum.media),
            extend = JsonHelper.EscapeString(platform.GetDeviceInfo("5") ?? ""),
        };
    }

    private static SdkDeviceInfo? ParseDeviceInfo(string? json)
    {
        // Null or empty text gives null without a log entry. Only a JsonException is caught and
        // logged; other exceptions reach the caller of Create.
        try
        {
            return string.IsNullOrEmpty(json) ? null : Orv.JsonHelper.FromJson<SdkDeviceInfo>(json);
        }
        catch (JsonException error)
        {
            Logger.LogErrorUnlimited($"sdk获取设备信息异常：{error.Message}");
            return null;
        }
    }
}
