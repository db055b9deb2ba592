using System.Collections;
using System.Numerics;
using System.Text.Json;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Test panel that reports an update to the login site and sends the startup request to the login proxy. Logs the replies,
/// but neither the device id nor signatures.
/// </summary>
public sealed class LoginProxyTest : GuiPanel
{
    private static string m_loginServerUrl => HarnessSettings.LoginProxy;

    private static string url => HarnessSettings.LoginSite;

    protected override Vector2 Corner => new(100f, 440f);

    protected override float Width => 420f;

    /// <inheritdoc cref="MD5Helper.CalcMD5(string)"/>
    public static string CalcMD5(string text) => MD5Helper.CalcMD5(text);

    /// <inheritdoc cref="MD5Helper.CalcMD5(byte[])"/>
    public static string CalcMD5(byte[] bytes) => MD5Helper.CalcMD5(bytes);

    /// <summary>Converts bytes to upper-case hexadecimal digits.</summary>
    public static string BytesToString(byte[] bytes) => Convert.ToHexString(bytes);

    /// <summary>Reports a fictitious update and returns the login site's reply.</summary>
    /// <exception cref="HttpRequestException">There is no reply.</exception>
    public static async Task<string> TestHotUpdateLog()
    {
        LogDeviceInfo();
        var envelope = LoginRequestHttpDataFormat.Create(LoginProxyId.HotupdateLogUpload, new HotUpdateClientInfo
        {
            tracking = "1", size = 1, channel = "1", clientVer = "0.1", media = "1", osVer = "1", terminInfo = "1",
            mac = "1", imei = "1", ip = "1", extend = "1",
        }, HarnessSettings.Key);
        EngineLog.Info($"hot update send, {url}:\n{envelope.data}");
        var reply = await HttpClientHelper.PostAsync(url, envelope.ToString());
        if (reply == HttpClientHelper.Failed)
        {
            throw new HttpRequestException($"No answer from {url}");
        }

        EngineLog.Info($"hotupdate send back:{reply}");
        return reply;
    }

    /// <summary>Coroutine that sends the client's startup request to the login proxy.</summary>
    public static IEnumerator LoginProxy()
    {
        var envelope = LoginRequestHttpDataFormat.Create(
            LoginProxyId.LoginProxy, new C2SLoginProxyData { env = "test" }, HarnessSettings.Key);
        EngineLog.Info($"发送请求login proxy, url:{m_loginServerUrl}, {envelope.data}");
        using var request = WebRequest.PostForm(m_loginServerUrl, envelope.ToString()).Send();
        yield return request;
        if (request.Result is WebResult.ConnectionError or WebResult.ProcessingError)
        {
            EngineLog.Error(request.Error);
        }
        else if (request.Result == WebResult.Success)
        {
            EngineLog.Info($"login proxy, result:{request.Text}");
            var reply = Orv.JsonHelper.FromJson<LoginResponseHttpDataFormat<S2CLoginProxyData>>(request.Text);
            EngineLog.Info(reply?.data?.announcement?.announcement);
        }
    }

    protected override void DrawGui(Gui gui)
    {
        gui.Button("TestDeserilize");
        if (gui.Button("LoginProxy"))
        {
            // Not awaited: errors are already logged.
            _ = TestHotUpdateLog();
        }
    }

    private static void LogDeviceInfo()
    {
        var deviceJson = QuorvexSdk.Instance.GetDeviceInfo("1");
        if (deviceJson.Length == 0)
        {
            return;
        }

        try
        {
            var hasImei = Orv.JsonHelper.FromJson<SdkDeviceInfo>(deviceJson)?.imei is { Length: > 0 };
            EngineLog.Info($"get sdk imei:{(hasImei ? "known" : "none")}");
        }
        catch (JsonException exception)
        {
            EngineLog.Error($"sdk获取设备信息异常：{exception.Message}");
        }
    }
}
