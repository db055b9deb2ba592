using PB;
using static FleetClient.AuthenticationStateEnum;

namespace FleetClient;

/// <summary>
/// Enforces the play time and payment limits for minors that the game server sends: warns before the time is up, ends the
/// session, and rejects payments above the limits. Does nothing on servers without <see cref="Server.AntiAddiction"/>. Main
/// thread only.
/// </summary>
[Scripted]
public sealed partial class AntiAddictionManager2 : BaseManager<AntiAddictionManager2>
{
    private AntiAddictionInfo limits = Unknown();

    /// <summary>
    /// True if the server has reported that this account isn't verified. Only the scripts set it back to false.
    /// </summary>
    public bool IsFirstAuthentication { get; set; }

    public int Age => limits.age;

    private static bool IsActive => XmlSetting.Instance.UsingServer.AntiAddiction;

    public void Init()
    {
        Listen(isAdd: true);
        m_isInit = true;
    }

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        Listen(isAdd: false);
        (limits, IsFirstAuthentication, m_isInit) = (Unknown(), false, false);
        ForgetTime();
    }

    /// <summary>Replaces all data about the player's age and limits.</summary>
    public void RefreshData(AntiAddictionInfo info)
    {
        limits = info;
        remainEndTime = Now + (info.remainOnlineTime * 1000L);
    }

    public AuthenticationStateEnum GetAuthenticationState() => (AuthenticationStateEnum)limits.antiAddictionAuth;

    /// <summary>Asks the server whether the current account is verified.</summary>
    /// <param name="accountId">Ignored; kept because scripts pass it.</param>
    public void C2SAntiAddictionCheck(long accountId) => NetworkManager.Instance.SendMessage(
        ProtoIdDefine.ANTI_ADDICTION_CHECK, new C2SAntiAddictionCheck { accountId = Ports.Account.AccountId });

    /// <summary>Asks the server to verify the player's legal name and identity card number.</summary>
    public void C2SAntiAddictionAuth(string name, string idCard) => NetworkManager.Instance.SendMessage(
        ProtoIdDefine.ANTI_ADDICTION_AUTH,
        new C2SAntiAddictionAuth { accountId = Ports.Account.AccountId, name = name, idCard = idCard });

    public bool CanEnterGame()
    {
        if (!IsActive)
        {
            return true;
        }

        var state = GetAuthenticationState();
        if (!IsFirstAuthentication && state is not (NotAuthentication or UnderAge or Adult))
        {
            Logger.LogErrorUnlimited(
                $"AntiAddiction Can Enter : can not find data : m_authenticationState({state})");
        }

        return !IsFirstAuthentication && state == Adult;
    }

    /// <summary>True if the player may pay this price, in hundredths of a yuan. Otherwise shows the reason.</summary>
    public bool CheckPay(int price)
    {
        var state = GetAuthenticationState();
        if (!IsActive || state == Adult)
        {
            return true;
        }

        if (state != UnderAge)
        {
            Logger.LogErrorUnlimited(
                $"AntiAddiction Check Pay : can not find data : authenticationState({state})");
            return true;
        }

        var refusal = MinorsPayments.Refuse(limits, price);
        if (refusal is not null)
        {
            CommonEvents.ShowTopPopup.Raise(new TopPopupInfo { m_contentText = refusal, m_buttonOkText = "确定" });
        }

        return refusal is null;
    }

    private static AntiAddictionInfo Unknown() => new() { antiAddictionAuth = (int)None };

    /// <summary>Raises the event for C# code and for the scripts, which can't subscribe to events with arguments.</summary>
    private static void Tell(EventId<bool> answer, bool isVerified)
    {
        answer.Raise(isVerified);
        CSharpCallLuaPort.Instance.TriggerEvent(answer.Number, isVerified);
    }

    private void Listen(bool isAdd)
    {
        var network = NetworkManager.Instance;
        network.Listen<S2CAntiAddictionCheck>(ProtoIdDefine.ANTI_ADDICTION_CHECK, OnChecked, isAdd);
        network.Listen<S2CAntiAddictionAuth>(ProtoIdDefine.ANTI_ADDICTION_AUTH, OnAuthenticated, isAdd);
        network.Listen<S2CAntiAddictionProtect>(ProtoIdDefine.ANTI_ADDICTION_PROTECT, OnLimitsCame, isAdd);
    }

    private void OnChecked(S2CAntiAddictionCheck reply)
    {
        var isVerified = reply.authenticated == 1;
        IsFirstAuthentication |= !isVerified;
        Tell(LoginEvents.MinorsChecked, isVerified);
    }

    private void OnAuthenticated(S2CAntiAddictionAuth reply)
    {
        if (!IsActive)
        {
            return;
        }

        if (reply.authenticated == 1)
        {
            Tell(LoginEvents.MinorsAuthenticated, true);
            return;
        }

        CommonEvents.ShowTopPopup.Raise(new TopPopupInfo
        {
            m_contentText = reply.errorMsg,
            m_buttonOkText = LanguageManager.Instance.GetText(TextIdDefine.Id_AntiAddictionManager2_Text_7),
            m_actionButtonOk = static () => Tell(LoginEvents.MinorsAuthenticated, false),
        });
    }

    private void OnLimitsCame(S2CAntiAddictionProtect message)
    {
        if (message.antiAddiction is { } info)
        {
            RefreshData(info);
            CheckGameTime();
        }
    }
}
