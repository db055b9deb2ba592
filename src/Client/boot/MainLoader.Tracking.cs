/*
 * Signs texts, turns bytes into hexadecimal and reports steps of the content update to a server.
 * UploadHotupdateLog first checks two switches, then gathers device data through GetDeviceInfo,
 * has the request built with loginKey and posts it to the address in XmlSetting.
 * AskForNewApplication starts it without waiting for the reply, so the download page opens
 * regardless of the outcome.
 */
using System.Globalization;
using System.Text;
using FleetEngine;
using Orv;

namespace FleetClient;

// Request signatures and reports about the content update.
public sealed partial class MainLoader
{
    /// <summary>Signature of a text: its MD5 hash in upper-case hexadecimal.</summary>
    public static string CalcMD5(string text) => CalcMD5(Encoding.UTF8.GetBytes(text));

    /// <inheritdoc cref="CalcMD5(string)"/>
    public static string CalcMD5(byte[] bytes) => MD5Helper.CalcMD5(bytes);

    /// <summary>
    /// Gives two upper-case digits per byte, without separators: the bytes 10 and 255 become
    /// "0AFF".
    /// </summary>
    public static string BytesToString(byte[] bytes) => Convert.ToHexString(bytes);

    /// <summary>
    /// Reports the progress of the content update to the login server. The report identifies the device, so it isn't
    /// written to the log.
    /// </summary>
    public async OrvTask UploadHotupdateLog(EHotupdateTracking tracking)
    {
        EngineLog.Info($"this.IsEnableQuorvexSDK:{IsEnableQuorvexSDK}, android:{Launch.ReportsUpdateProgress}");
        // Both switches must be on. OnCreated turns the first one on, whatever Launch.UsesPlatform
        // says.
        if (!IsEnableQuorvexSDK || !Launch.ReportsUpdateProgress)
        {
            return;
        }

        var device = GetDeviceInfo();
        // The step travels as the enum's number, so renumbering EHotupdateTracking changes what
        // the server receives.
        var request = LoginRequestHttpDataFormat.Create(
            LoginProxyId.HotupdateLogUpload,
            new HotUpdateClientInfo
            {
                tracking = ((int)tracking).ToString(CultureInfo.InvariantCulture),
                size = 1,
                channel = "1",
                clientVer = XmlSetting.Instance.version,
                media = QuorvexSdk.Instance.GetProperties(PropEnum.media),
                osVer = device.osVer,
                terminInfo = device.termInfo,
                mac = device.mac,
                imei = device.imei,
                ip = device.ip,
                extend = "1",
            },
            loginKey);
        var serverUrl = XmlSetting.Instance.UsingServer.Url;
        EngineLog.Info($"hot update send, {serverUrl}: {request.cmd}, {tracking}");
        // The reply is awaited inside the text, so this entry appears only after the post has
        // succeeded. Exceptions aren't caught here.
        EngineLog.Info($"hotupdate send back:{await HttpClientHelper.PostAsync(serverUrl, request.ToString())}");
    }

    private static SdkDeviceInfo GetDeviceInfo()
    {
        try
        {
            // Null, an empty text and the JSON literal null all lead to a blank object, so the
            // caller needs no null check.
            return QuorvexSdk.Instance.GetDeviceInfo("1") is { Length: > 0 } deviceJson
                ? Orv.JsonHelper.FromJson<SdkDeviceInfo>(deviceJson) ?? new SdkDeviceInfo()
                : new SdkDeviceInfo();
        }
        catch (System.Text.Json.JsonException error)
        {
            EngineLog.Error($"sdk获取设备信息异常：{error.Message}");
            // Malformed JSON costs only the device details; the report still goes out. Other
            // exceptions pass through to the caller.
            return new SdkDeviceInfo();
        }
    }
}
