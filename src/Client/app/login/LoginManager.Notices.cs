using System.Text.Json;
using FleetEngine;
using static FleetClient.HttpRequestDefine;

namespace FleetClient;

// Notices (news) from the login site.
public sealed partial class LoginManager
{
    private const string NoChannel = "0";

    /// <summary>Requests the notices and shows them if there are any.</summary>
    public void GetNoticeInfo() => AskForNotices(NoticeInfoBack, isQuiet: false);

    /// <summary>Requests the notices and shows them only if some are new. The player can enter the game meanwhile.</summary>
    internal void GetNewNotices() => AskForNotices((_, answer) => Show(answer, onlyNew: true), isQuiet: true);

    /// <summary>Handles the reply. Errors are only logged, because nobody needs the notices to play.</summary>
    public void NoticeInfoBack(HttpRequestResultTypeEnum result, WebRequest request) => Show(request, onlyNew: false);

    private static void AskForNotices(Action<HttpRequestResultTypeEnum, WebRequest> answered, bool isQuiet)
    {
        var question = new C2SGetNoticeInfo
        {
            packageVersion = XmlSetting.Instance.version,
            channelNo = QuorvexSdk.IsUsed ? QuorvexLoginData?.channelNo : NoChannel,
            env = $"{(QuorvexSdk.IsUsed ? XmlSetting.Instance.AppEnv : MainLoader.Instance?.AppEnv)}",
        };
        var request = LoginRequestHttpDataFormat.Create(LoginProxyId.Notice, question, LoginDefine.LoginKey);
        var address = LoginProxyDefine.ProxyServerUrl;
        EngineLog.Info($"send notice:{address} {request.cmd}");
        var (login, place) = (LoginCtrl.Instance, CSharpCallLuaPort.Instance.GetCurrSceneId());
        HttpRequestManager.Instance.AsyncPost(address, request.ToString(), (result, answer) =>
        {
            // Ignore the reply if the player has already left the login or the home screen.
            if (login == LoginCtrl.Instance && place == CSharpCallLuaPort.Instance.GetCurrSceneId())
            {
                answered(result, answer);
            }
        }, isQuiet);
    }

    private static void Show(WebRequest request, bool onlyNew)
    {
        try
        {
            var answer = Orv.JsonHelper.FromJson<LoginResponseHttpDataFormat<ClusterNotice?[]>>(request.Text);
            if (answer?.data?.OfType<ClusterNotice>().ToArray() is { Length: > 0 } notices
                && (AreNew(notices) || !onlyNew))
            {
                UIManagerCS.Instance.OpenCS(PanelIdEnum.NoticePanel, isAsync: true);
                (UIControlManager.Instance.GetUICtrl(PanelIdEnum.NoticePanel) as NoticeCtrl)?.SetParm(notices);
            }
        }
        catch (JsonException error)
        {
            Logger.LogWarning($"notice: {error.Message}");
        }
    }

    /// <summary>Returns true if the player hasn't seen some of the notices yet, and saves them as seen.</summary>
    private static bool AreNew(ClusterNotice[] notices)
    {
        var had = PlayerPrefsUtil.GetStringBindAccount(PPDefine.PP_Notices).Split(' ');
        var numbers = Array.ConvertAll(notices, static notice => $"{notice.id}");
        PlayerPrefsUtil.SetStringBindAccount(PPDefine.PP_Notices, string.Join(' ', numbers));
        return numbers.Except(had).Any();
    }
}
